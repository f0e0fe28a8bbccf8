/*
 * Makes the server's answers two seconds late and checks what the player can spend meanwhile. Each
 * race pairs a call that costs an item with a button whose steps cost the same item. While the
 * call is open, a tap must be turned down with a toast, and a hold must leave the item's count
 * alone until the answer is in. The last test shows that a slow battle reward, which is no
 * payment, does not hold up training.
 */
namespace Brimoth.Game.Tests;

/// <summary>Steps are taken ahead of the server, so they must not spend what an unanswered call has spent already.</summary>
public sealed class SlowPaymentTests
{
    private const int LegendId = 1;
    private const int PatternId = 111;
    private const int WaitText = 813120;
    private const float AnswerSeconds = 2;
    private const string Training = "Grid/1/State/Normal/Use/On";

    private static readonly Dictionary<string, Race> Races = new()
    {
        ["fame, then legend levels"] = new(
            Cloth, ["Menu/Collection", "Collection/Filter/Legend/Button", "1/Plaque"], "LvUpBtn",
            () => WebConnector.Add<WWWFameUpLegend>().Send(req => req._legendId = LegendId)),
        ["a sale, then keep marks"] = new(
            WolfsTooth, ["Menu/Collection", "Collection/Filter/KeepMark/Button"], "1/Open/Buttons/LvUpBtn",
            () => WebConnector.Add<WWWSellItem>().Send(req => req._items = [new(WolfsTooth, AdvancedPlayer.OtherItems / 2)])),
        ["a pattern level, then training"] = new(Gold, ["Menu/Character"], Training, LevelUpPattern),
        ["a queued pattern level, then gear"] = new(Gold, ["Menu/Equipment", "101"], "LvUpBtn", () =>
        {
            // This call goes first, so the payment is still waiting in the queue when the button
            // is used, and it must block the steps all the same.
            WebConnector.Add<WWWGetNotice>().Req();
            LevelUpPattern();
        }),
    };

    public static TheoryData<string> RaceNames => [.. Races.Keys];

    [Theory]
    [MemberData(nameof(RaceNames))]
    public void A_tap_is_turned_down_and_a_hold_waits_for_the_answer(string name)
    {
        var race = Races[name];
        using var game = Start();
        game.Press(race.Way);
        var before = Owned(race.ItemId);

        game.Network.Delay<WWWData>(AnswerSeconds);
        race.Pay();
        game.Tap(race.Button);
        game.Wait(0.1f);
        Assert.Contains(Texts.Get(WaitText), game.Toasts);

        var afterPayment = 0L;
        // Runs during the hold. While the payment is open the client's count must not move; the
        // last server count read here is what is left after the payment.
        game.Stepped = () =>
        {
            if (WebConnector.IsSpending)
            {
                Assert.Equal(before, Owned(race.ItemId));
                afterPayment = game.OnServer(call => call.Purse.Count(race.ItemId));
            }
        };
        // Half a second longer than the delay, so that the hold still has time to buy after the
        // answer.
        game.Hold(race.Button, AnswerSeconds + 0.5f);

        // The upper bound proves that the hold did buy something after the answer; the next line
        // proves that the payment itself had cost something.
        Assert.InRange(game.Count(race.ItemId), 0, afterPayment - 1);
        Assert.InRange(afterPayment, 1, before - 1);
    }

    [Fact]
    public void Kills_on_a_slow_line_hold_nothing_up()
    {
        using var game = Start();
        game.Press("Menu/Character");

        game.Network.Delay<WWWBattleReward>(AnswerSeconds);
        WebConnector.Add<WWWBattleReward>().Req();
        game.Press(Training);

        Assert.Equal(1, game.Network.Count<WWWUpUpgrade>());
    }

    private static HeadlessGame Start() => new(prepare: call =>
    {
        call.AddLegend(LegendId);
        call.SetPatterns((PatternId, 1));
    });

    private static long Owned(int itemId) => Global.Instance._inventory.GetCount(itemId);

    private static void LevelUpPattern() => WebConnector.Add<WWWLevelUpPattern>().Send(req => req._data._idx = 1);

    /// <param name="ItemId">What both the call and the steps cost.</param>
    private sealed record Race(int ItemId, string[] Way, string Button, Action Pay);
}
