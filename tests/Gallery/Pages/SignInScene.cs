/*
 * Opens LoginPage alone; other scenes use it as their background.
 */
namespace Gallery.Pages;

public sealed class SignInScene() : PageScene("LoginPage", "Signing in");
