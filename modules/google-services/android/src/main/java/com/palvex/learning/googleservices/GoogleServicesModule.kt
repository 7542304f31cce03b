package com.palvex.learning.googleservices

import android.content.Context
import com.google.android.gms.common.ConnectionResult
import com.google.android.gms.common.GoogleApiAvailability
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

private const val REQUEST = 0

class GoogleServicesModule : Module() {
  private val services = GoogleApiAvailability.getInstance()

  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  private fun findResolution(status: Int) = services.getErrorResolutionPendingIntent(context, status, REQUEST)

  override fun definition() = ModuleDefinition {
    Name("GoogleServices")

    AsyncFunction("getState") {
      val status = services.isGooglePlayServicesAvailable(context)
      mapOf(
        "status" to status,
        "isAvailable" to (status == ConnectionResult.SUCCESS),
        "hasResolution" to (findResolution(status) != null),
        "isUserResolvableError" to services.isUserResolvableError(status)
      )
    }

    AsyncFunction("makeAvailable") { promise: Promise ->
      services.makeGooglePlayServicesAvailable(appContext.throwingActivity)
        .addOnSuccessListener { promise.resolve(null) }
        .addOnFailureListener { error -> promise.reject("ERR_GOOGLE_SERVICES", error.message, error) }
    }.runOnQueue(Queues.MAIN)

    AsyncFunction("resolve") {
      findResolution(services.isGooglePlayServicesAvailable(context))?.send()
    }

    AsyncFunction("prompt") {
      val activity = appContext.throwingActivity
      services.getErrorDialog(activity, services.isGooglePlayServicesAvailable(activity), REQUEST)?.show()
    }.runOnQueue(Queues.MAIN)
  }
}
