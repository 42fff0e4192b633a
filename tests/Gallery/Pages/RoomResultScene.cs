/*
 * Puts a made-up room result into the Lua global BattleManager before RoomResultPage opens, and
 * resumes time afterwards.
 */
namespace Gallery.Pages;

public sealed class RoomResultScene() : PageScene("RoomResultPage", "How a room battle ended")
{
    public override float SecondsToPicture => 1.2f;

    protected override void Show(string page)
    {
        // Everything follows from the rank: kills fall from 6 to 1 and scores from 800 to 300, in
        // line with the order. Rank 2, Halo, is the player, and the even ranks are friends.
        Run("""
            local players = {}
            for rank, name in ipairs { 'Viper', 'Halo', 'Nomad', 'Frost', 'Jester', 'Echo' } do
                players[rank] = { rank = rank, name = name, isOwn = rank == 2, isFriend = rank % 2 == 0, kills = 7 - rank, deeds = 1, deaths = rank, score = 900 - 100 * rank }
            end
            BattleManager = { result = { title = 'FightWon', figure = '12 : 9', stars = 3, isRecord = true, players = players, deedsTitle = 'SeatAssists',
                reward = LanguageManager:GetValue('CrystalsEarned', 4, 26) } }
            """);
        base.Show(page);
        Zarn.TimeEx.ResumeTime(); // the gallery goes on
    }
}
