-- Diamonds for money. The account centre takes over when the player has chosen a product.
local ShopPage = require('page.Page'):extend('ShopPage')

local Products = require 'core.config.Products'
local Varnel, Ads, Host = CS.Zarn.Varnel, CS.Zarn.AdManager, CS.OrrinEngine.Host

-- Stores are part of the phone versions. A desktop has none.
local function canPay()
    for way = Varnel.PayWay.WechatPay, Varnel.PayWay.HuaweiHarmony do
        if Varnel.VarnelMgr.IsPayWaySupport(way) then return true end
    end
    return Host.IsEditor
end

function ShopPage:OnBringIn()
    self.model.CanPay = canPay()
    self:ShowOffers()
    self:ShowDiamonds()
    self.listeners = {
        [Products.PricesChanged] = function() self:ShowOffers() end,
        [MessengerName.MSG_UserProfileUpdate] = function() self:ShowDiamonds() end,
    }
    for name, listener in pairs(self.listeners) do LuaMessenger:AddListener(name, listener) end
    if self.model.CanPay then Products.refresh() end
    self:OfferVideo()
end

function ShopPage:OnDismiss()
    Ads.Inst.RewardVideoAdAvailabilityChange = nil
    for name, listener in pairs(self.listeners) do LuaMessenger:RemoveListener(name, listener) end
end

function ShopPage:ShowOffers()
    local offers = {}
    for i, product in ipairs(Products.all) do
        offers[i] = {
            id = product.id, Name = LocalizeUtils:GetIAPName(product.primaryKey), Picture = product.picture, Price = product.price,
            IsFirst = i == 1 and self.model.CanPay, CanBuy = self.model.CanPay,
        }
    end
    self.model.Offers = offers
end

function ShopPage:ShowDiamonds() self.model.Diamonds = UserProfile.Diamond end

-- A video that pays in diamonds. Only some phone versions have any.
function ShopPage:OfferVideo()
    local ads = Ads.Inst
    local function show() self.model.CanWatch = ads:IsRewardVideoAdAvailable() end
    ads.RewardVideoAdAvailabilityChange = show
    show()
    if not self.model.CanWatch then ads:RequestRewardVideoAd() end
end

function ShopPage:Watch()
    self.model.CanWatch = false -- until the next one has come
    Ads.Inst:PlayRewardVideo()
end

function ShopPage:Buy(offer) CS.Zarn.IAPManager.PurchaseProduct(offer.id) end

return ShopPage
