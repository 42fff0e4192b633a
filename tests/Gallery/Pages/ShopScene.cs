/*
 * Opens ShopPage as it is, without setting up any goods.
 */
namespace Gallery.Pages;

public sealed class ShopScene() : PageScene("ShopPage", "Diamonds for money, on a computer without a store");
