-- Pages for scripts: luaPageMgr and PageCache lead to the client's one page manager.
-- A page is the object that its script has made for it.
local Mgr, LuaPage = CS.PageMgr, CS.LuaPage

luaPageMgr = {}
PageCache = {}

-- The client only refreshes a page that is shown while it fades out, and the page then disappears. So the fade is ended first.
local function endFade(name)
    local page = Mgr.GetExistedPage(name)
    if page and page.Dismissing then page:HideNow(false) end
end

for _, show in ipairs { 'ShowBasePage', 'ShowPopPage', 'ShowTipPage', 'ShowBubblePage', 'ShowBlockPage', 'ShowSurfacePage' } do
    luaPageMgr[show] = function(_, name, param)
        endFade(name)
        return LuaPage.ScriptOf(Mgr[show](name, LuaPage.ParamOf(param)))
    end
end

function luaPageMgr:GetPage(name) return LuaPage.ScriptOf(Mgr.GetExistedPage(name)) end

luaPageMgr.GetExistedPage = luaPageMgr.GetPage

function luaPageMgr:Hide(name) Mgr.Hide(name, true, true) end

function luaPageMgr:ReturnPage()
    local step = Mgr.PeekLastPathPoint()
    endFade(step and step.basePageName or CS.PagePathPoint.StartPageName)
    Mgr.ReturnPage()
end

function luaPageMgr:IsPageActive(name) return Mgr.IsPageActive(name) end

function luaPageMgr:HideAllPopPage() Mgr.HideAllPopPage() end

-- Pages go with their scene.
function luaPageMgr:DestroyAllPageInLevel(_) PageCache:Unload() end

function PageCache:GetPage(name) return luaPageMgr:GetPage(name) end

function PageCache:Unload()
    if CS.PageCache.Exist then CS.PageCache.Inst:Unload() end
end

setmetatable(luaPageMgr, { __index = function(_, name) if name == 'UIParent' then return Mgr.UIParent end end })

return luaPageMgr
