package com.palvex.learning.useragent

import android.webkit.WebSettings
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class UserAgentModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("UserAgent")

    AsyncFunction<String?>("getUserAgent") {
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      // A device can be without web views, as while they are updated.
      return@AsyncFunction runCatching { WebSettings.getDefaultUserAgent(context) }
        .getOrElse { System.getProperty("http.agent") }
    }
  }
}
