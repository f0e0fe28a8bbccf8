/*
 * Drives a HeadlessGame as a player would, by opening popups, typing and pressing, and disturbs
 * its network or clock on the way. Results are mostly read after LogInAgain, so that they don't
 * rest on what the client remembered from before. Each test owns its game and disposes of it at
 * the end.
 */
namespace Brimoth.Game.Tests;

/// <summary>What tests of features rely on; they also show how the harness is used.</summary>
public sealed class HeadlessGameTests
{
    [Fact]
    public void A_name_typed_and_confirmed_is_there_after_the_next_login()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Open<PopupNameInput>(popup => popup.InitPopup(isClose: true));
        game.Type("Input", "Marisol7");
        game.Press("OK");
        game.LogInAgain();
        Assert.Equal("Marisol7", Global.Instance._User._name);
        Assert.Equal(1, game.Network.Count<WWWChangeName>());
    }

    [Theory]
    [InlineData(NetworkFault.Repeat, 5)]
    [InlineData(NetworkFault.Delay, 5)]
    [InlineData(NetworkFault.LoseRequest, 5)]
    [InlineData(NetworkFault.LoseAnswer, 5)]
    [InlineData(NetworkFault.Refuse, 0)]
    public void A_troubled_call_counts_once_or_not_at_all(NetworkFault fault, int gain)
    {
        using var game = new HeadlessGame(new HarnessOptions { IsDev = true });
        // The fault strikes two tries, after which the call gets through. A lost answer is the
        // hard case: the server has already added the 5, and the repeated request must not add
        // them again.
        game.Network.Cause<WWWTestAddItem>(fault, tries: 2);
        game.Send(WebConnector.Add<WWWTestAddItem>(), req => (req._itemId, req._itemCount) = (Gold, 5));
        // Only the refused call, the one with no gain, may leave a message box open.
        Assert.Equal(gain == 0, game.Box is not null);
        // Single holds the game to one request in the record, however many tries it took.
        Assert.Equal(5, Assert.Single(game.Network.Sent<TestAddItemReq>())._itemCount);
        game.LogInAgain();
        Assert.Equal(AdvancedPlayer.Gold + gain, game.Count(Gold));
    }

    [Fact]
    public void After_a_lost_connection_the_game_comes_back_through_the_title()
    {
        using var game = new HeadlessGame(new HarnessOptions { IsDev = true });
        // One try more than the test above loses, and this time the game gives up and shows a box.
        // The request itself did arrive, so the 5 gold must be there after the way back.
        game.Network.LoseAnswer<WWWTestAddItem>(tries: 3);
        WebConnector.Add<WWWTestAddItem>().Send(req => (req._itemId, req._itemCount) = (Gold, 5));
        game.Settle();
        game.Press("Msg_MsgBox_One/Close");
        game.WaitForMain();
        Assert.Equal(AdvancedPlayer.Gold + 5, game.Count(Gold));
    }

    [Fact]
    public void A_download_takes_as_many_frames_on_a_busy_machine()
    {
        // Compares the game's own clock after opening the same event, once with files that take no
        // time and once with 0.2 seconds each. Equal times show that slow files don't cost extra
        // frames.
        Assert.Equal(TimeToOpen(default), TimeToOpen(TimeSpan.FromSeconds(0.2)));

        static DateTime TimeToOpen(TimeSpan fileTime)
        {
            using var game = new HeadlessGame();
            game.Network.FileTime = fileTime;
            EventSamples.Open(game, EventSamples.Caravan);
            return game.Now;
        }
    }

    [Fact]
    public void Game_and_server_share_the_clock_of_the_test_and_others_can_join()
    {
        using var game = new HeadlessGame();
        // Moves the clock to the next midnight before the other client joins, so its creation time
        // can match only if the server reads this clock too.
        game.Now = game.Now.Date.AddDays(1);
        game.Wait(30);
        var other = game.Server.AddClient("other", call => call.SetLevel(5));
        Assert.Equal((game.Now, game.Now), (Util.GetCurrentTime(), other.User._createTime));
        game.LogInAgain(loginId: other.LoginId);
        Assert.Equal(5, Global.Instance.GetUserLevel());
    }
}
