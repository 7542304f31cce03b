package com.palvex.learning.autorotation

import android.provider.Settings
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class AutoRotationModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("AutoRotation")

    AsyncFunction<Boolean>("isAutoRotationEnabled") {
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      return@AsyncFunction Settings.System.getInt(context.contentResolver, Settings.System.ACCELEROMETER_ROTATION) == 1
    }
  }
}
