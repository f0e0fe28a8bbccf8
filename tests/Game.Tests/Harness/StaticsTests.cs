/*
 * Dirties statics of several kinds, two flags, a delegate, a list and the global instance, and
 * checks that Statics.Restore resets them all.
 */
namespace Brimoth.Game.Tests;

public sealed class StaticsTests
{
    [Fact]
    public void A_new_game_begins_without_what_the_last_one_left_in_statics()
    {
        // Kept from before the restore, to prove that a different object takes its place.
        var inventory = Global.Instance._inventory;
        WWWConnect._bDailyLogin = LoginScene._isDebug = true;
        Util.UtcNow = static () => default;
        DBGameConfig._list.Add(new());

        Statics.Restore();

        Assert.Equal((false, false), (WWWConnect._bDailyLogin, LoginScene._isDebug));
        Assert.NotEqual(default, Util.UtcNow());
        Assert.Empty(DBGameConfig._list);
        Assert.NotSame(inventory, Global.Instance._inventory);
    }
}
