/*
 * Asks for a rewarded ad in a headless game, then watches it or goes back, and compares rewards,
 * toasts and the waiting mark.
 */
namespace Brimoth.Game.Tests;

public sealed class RewardedAdTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_an_ad_watched_to_its_end_pays_and_the_wait_ends_either_way(bool isWatched)
    {
        using var game = new HeadlessGame();
        var rewards = 0;
        RewardedAd.Watch("test", () => rewards++);
        // Asked again while the first request is open, yet one reward or one toast is all that may
        // come.
        RewardedAd.Watch("test", () => rewards++);
        game.Wait(1);
        Assert.True(game.Shows("Prefab_Indicator_Wait"));

        (isWatched ? game.WatchAd : (Action)game.Back)();
        game.Wait(1);

        Assert.Equal(isWatched ? (1, 0) : (0, 1), (rewards, game.Toasts.Count));
        Assert.False(game.Shows("Prefab_Indicator_Wait"));
    }
}
