-- What the shop sells for money. The game server knows what each product gives; a store replaces the prices by its own.
local Products = { all = {
    { id = 'gems60', primaryKey = 'Gems60', picture = 'Gems_1', price = '¥6', currency = 'CNY', microPrice = 6000000 },
    { id = 'gems300', primaryKey = 'Gems300', picture = 'Gems_2', price = '¥30', currency = 'CNY', microPrice = 30000000 },
    { id = 'gems680', primaryKey = 'Gems680', picture = 'Gems_3', price = '¥68', currency = 'CNY', microPrice = 68000000 },
} }

Products.PricesChanged = 'ProductPricesChanged'

local byId, ids = {}, {}
for i, product in ipairs(Products.all) do byId[product.id], ids[i] = product, product.id end

function Products:Take(id) return byId[id] end

function Products:UpdateProductPrice(id, price, microPrice, currency)
    local product = byId[id]
    if not product then return end
    product.price, product.microPrice, product.currency = price, microPrice, currency
    LuaMessenger:Broadcast(self.PricesChanged)
end

-- Asks the channel's store for its prices.
function Products.refresh() CS.Zarn.IAPManager.RequestProductData(ids) end

return Products
