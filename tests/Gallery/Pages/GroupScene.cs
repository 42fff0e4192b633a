/*
 * Opens GroupPage and fills its model with a half-full group whose leader is the player. The model
 * is set after base.Show, because GetPage needs the open page. GroupSearchScene derives from this
 * class and changes the state further.
 */
namespace Gallery.Pages;

public class GroupScene(string title) : PageScene("GroupPage", title)
{
    /// <summary>
    /// The scene's own title; the constructor with a parameter lets a derived scene bring another.
    /// </summary>
    public GroupScene() : this("A group before its battle, as its leader sees it") { }

    protected override void Show(string page)
    {
        base.Show(page);
        // Seats 1, 2, 3 and 5 are taken. The false in fourth place keeps that seat free without a
        // hole in the list, and seats 6 to 8 read nil, which counts as free too. Seat 1 is the
        // leader, 2 is ready, 3 and 5 are not, which fits CanGo = false and the state
        // 'GroupNotReady'. Only taken seats after the first can be kicked.
        Run("""
            local page, seats = luaPageMgr:GetPage('GroupPage'), {}
            local names = { 'Viper', '<b>Halo</b>', 'A rather long name of a pilot 32', false, '雷鳥' }
            for i = 1, 8 do
                local name = names[i]
                seats[i] = {
                    Name = name or LanguageManager:GetValue('FreeSeat'), Color = i % 2 == 1 and 'friend' or 'enemy', IsTaken = name and true, IsOwn = i == 1,
                    IsReady = i < 3, CanKick = name and i > 1, State = name and LanguageManager:GetValue(i == 1 and 'GroupLeader' or i == 2 and 'Ready' or 'NotReady') or '',
                }
            end
            local model = page.model
            model.IsInGroup, model.Seats = true, seats
            model.Battle, model.Landscape, model.Time = LanguageManager:GetValue('CaptureTheFlag'), LanguageManager:GetValue('Coast'), LanguageManager:GetValue('UsualTime')
            model.Level, model.CanChangeLandscape, model.CanChangeTime, model.CanChangeLevel = LanguageManager:GetValue('LevelNormal'), true, false, true
            require('page.PlanesInTurn').show(page, CS.Zarn.QX4.GameMode.NEXO_VER_4V4)
            model.IsChoosing, model.CanChange, model.CanGo, model.CanLeave, model.Go, model.State = true, true, false, true, 'StartBattle', 'GroupNotReady'
            model.Chat = 'Halo: Who takes the left?\nHalo: me\nHalo: A longer line that has to be wrapped, because it does not fit\nHalo: <color=red>go</color>'
            """);
    }
}
