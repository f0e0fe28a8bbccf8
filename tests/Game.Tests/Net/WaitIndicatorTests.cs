/*
 * Cuts the headless game's network, sends a call and checks that the wait indicator shows two
 * seconds later and is gone a second after the call is answered.
 */
namespace Brimoth.Game.Tests;

public sealed class WaitIndicatorTests
{
    private const string Indicator = "Prefab_Indicator";

    [Fact]
    public void It_stays_between_refused_pings_until_the_server_answers()
    {
        using var game = new HeadlessGame();
        game.Network.IsDown = true;
        // A failed result makes the background checker bad, so the call has to ping for itself.
        WebConnector.Instance.Background?.ResultPing(isGood: false);
        WebConnector.Add<WWWGetNotice>().Req();

        game.Wait(2);
        Assert.True(game.Shows(Indicator));

        game.Network.IsDown = false;
        game.Until(WebConnector.GetClearState, "the call is answered");
        game.Wait(1);
        Assert.False(game.Shows(Indicator));
    }
}
