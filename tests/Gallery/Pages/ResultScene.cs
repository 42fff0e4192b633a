/*
 * Puts a made-up result into the Lua global BattleManager before ResultPage opens and reads it.
 */
namespace Gallery.Pages;

public sealed class ResultScene() : PageScene("ResultPage", "How a course ended")
{
    public override float SecondsToPicture => 1.2f;

    protected override void Show(string page)
    {
        // The rows add up to the figure: 50.2 + 5 - 9 = 46.2 s. That is slower than the best of
        // 44.8 s, hence no record.
        Run("""
            BattleManager = { result = { figure = '46.2 s', stars = 2, isRecord = false, best = '44.8 s', goal = 'Next star: 41.0 s', rows = {
                { 'FlightTime', '', '50.2 s' }, { 'Rings', '9 / 10', '+5 s' }, { 'Manoeuvres', '3 / 3', '-9 s' } } } }
            """);
        base.Show(page);
        Zarn.TimeEx.ResumeTime(); // the gallery goes on
    }
}
