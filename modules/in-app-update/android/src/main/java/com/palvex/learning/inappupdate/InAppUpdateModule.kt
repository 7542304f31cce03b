package com.palvex.learning.inappupdate

import com.google.android.gms.tasks.Task
import com.google.android.play.core.appupdate.AppUpdateManagerFactory
import com.google.android.play.core.appupdate.AppUpdateOptions
import com.google.android.play.core.install.InstallStateUpdatedListener
import com.google.android.play.core.install.model.AppUpdateType
import com.google.android.play.core.install.model.UpdateAvailability
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class InAppUpdateModule : Module() {
  private val manager by lazy {
    AppUpdateManagerFactory.create(appContext.reactContext ?: throw Exceptions.ReactContextLost())
  }

  private val listener = InstallStateUpdatedListener { state ->
    sendEvent(
      "onStatus",
      mapOf(
        "status" to state.installStatus(),
        "errorCode" to state.installErrorCode(),
        "bytesDownloaded" to state.bytesDownloaded().toDouble(),
        "totalBytesToDownload" to state.totalBytesToDownload().toDouble()
      )
    )
  }

  override fun definition() = ModuleDefinition {
    Name("InAppUpdate")

    Events("onStatus")

    OnStartObserving("onStatus") { manager.registerListener(listener) }

    OnStopObserving("onStatus") { manager.unregisterListener(listener) }

    AsyncFunction("check") { promise: Promise ->
      manager.appUpdateInfo.answer(promise) { info ->
        mapOf(
          "shouldUpdate" to (info.updateAvailability() == UpdateAvailability.UPDATE_AVAILABLE),
          "storeVersionCode" to info.availableVersionCode(),
          "isFlexibleUpdateAllowed" to info.isUpdateTypeAllowed(AppUpdateType.FLEXIBLE)
        )
      }
    }

    AsyncFunction("startFlexibleUpdate") { promise: Promise ->
      val options = AppUpdateOptions.newBuilder(AppUpdateType.FLEXIBLE).build()
      manager.appUpdateInfo
        .onSuccessTask { info -> manager.startUpdateFlow(info, appContext.throwingActivity, options) }
        .answer(promise) { null }
    }

    AsyncFunction("install") { promise: Promise ->
      manager.completeUpdate().answer(promise) { null }
    }
  }
}

private fun <T> Task<T>.answer(promise: Promise, format: (T) -> Any?) {
  addOnSuccessListener { result -> promise.resolve(format(result)) }
  addOnFailureListener { error -> promise.reject("ERR_IN_APP_UPDATE", error.message, error) }
}
