/*
 * Levels keep marks by single taps, by holds and by the button for all, and checks that game and
 * server arrive at the same result. A hold gathers many attempts into one request, so the tests
 * count requests and attempts separately. AssertServerAgrees closes most of them by comparing the
 * state before and after a new login.
 */
using Filter = Brimoth.PopupCollection.Filter;

namespace Brimoth.Game.Tests;

public sealed class KeepMarkScreenTests
{
    private const int FirstMaterial = 221;
    private const int PlusRateText = 821010;
    private const int NothingToEnchantText = 821020;

    [Fact]
    public void Levelling_all_is_one_request_and_leaves_locked_marks_alone()
    {
        using var game = new HeadlessGame();

        CollectionSamples.Open(game, Filter.KeepMark, "LevelUpAll");

        var results = game.Popup<PopupCollection_KeepMarkUpgradeAll>().Node.Require<RowList>("List").Rows;
        Assert.Equal(["1", "2", "3"], results.Select(row => row.Name));
        // All three marks travel in a single request, and the fourth is not among them.
        Assert.Equal([1, 2, 3], Assert.Single(game.Network.Sent<LevelUpKeepMarkReq>())._designId);
        game.Press("OK");
        Assert.True(game.Shows("4/Open"));
        AssertServerAgrees(game);
    }

    [Fact]
    public void Where_no_mark_can_be_enchanted_the_button_for_all_says_so()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        CollectionSamples.Open(game, Filter.KeepMark, "LevelUpAll");
        Assert.Contains(Texts.Get(NothingToEnchantText), game.Toasts);
    }

    [Fact]
    public void Quick_taps_and_holds_under_slow_answers_draw_the_same_on_both_sides()
    {
        using var game = new HeadlessGame(prepare: call => Array.ForEach([1, 2, 3], id => call.AddKeepMark(id, level: 5)));
        CollectionSamples.Open(game, Filter.KeepMark);

        for (var round = 0; round < 3; round++)
        {
            // The delay is asked for anew in each round, and the taps on other marks go on while
            // that answer is still outstanding.
            game.Network.Delay<WWWLevelUpKeepMark>(seconds: 0.3f);
            game.Tap("1/Open/Buttons/LvUpBtn");
            game.Tap("2/Open/Buttons/LvUpBtn");
            game.Hold("3/Open/Buttons/LvUpBtn", 1);
        }

        // Each round sends one request per tap and one for the whole hold, so three rounds make 3
        // x 3 = 9.
        Assert.Equal(9, game.Network.Count<WWWLevelUpKeepMark>());
        AssertServerAgrees(game);
    }

    [Fact]
    public void A_hold_that_reaches_the_last_level_sends_every_attempt()
    {
        // One level below the last and with 30 failures behind it, the mark reaches its limit
        // within the hold, which is where attempts could get lost.
        using var game = new HeadlessGame(prepare: call => call.AddKeepMark(1, level: 19, failures: 30));
        CollectionSamples.Open(game, Filter.KeepMark);
        Assert.Equal(Texts.Format(PlusRateText, 0.7), game.Text("1/Open/Rate/PlusSuccessRate"));

        game.Hold("1/Open/Buttons/LvUpBtn", 1.5f);

        Assert.True(game.Shows("1/Open/Buttons/MaxBtn"));
        AssertServerAgrees(game);
    }

    [Fact]
    public void Each_attempt_of_a_hold_counts_for_the_missions()
    {
        const int enchantMarks = 4072;
        using var game = new HeadlessGame();
        CollectionSamples.Open(game, Filter.KeepMark);

        game.Hold("2/Open/Buttons/LvUpBtn", 1.5f);

        // The single request lists its attempts in _count; their sum, not the number of requests,
        // is what the achievement must show.
        var attempts = Assert.Single(game.Network.Sent<LevelUpKeepMarkReq>())._count.Sum();
        Assert.True(attempts > 1);
        Assert.Equal(attempts, MissionListManager.Instance.GetAchievement(enchantMarks)!._curValue);
    }

    /// <summary>
    /// The login loads everything from the server. A level, failure count or material that the game
    /// had worked out differently would therefore differ between the two readings.
    /// </summary>
    private static void AssertServerAgrees(HeadlessGame game)
    {
        var before = State();
        game.LogInAgain();
        Assert.Equal(before, State());

        // Pairs marks 1 to 8 with their materials, which are numbered in step: mark 1 uses 221 and
        // mark 8 uses 228. A mark that is not owned gives nulls, which compare as equal.
        List<(int?, int?, long)> State() =>
        [
            .. Enumerable.Range(1, 8).Select(id =>
                (KeepMarkManager.Instance.Get(id)?._level, KeepMarkManager.Instance.Get(id)?._failCount, game.Count(FirstMaterial + id - 1))),
        ];
    }
}
