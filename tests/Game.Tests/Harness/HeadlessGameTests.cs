namespace Brimoth.Game.Tests;

/// <summary>What tests of features rely on; they also show how the harness is used.</summary>
public sealed class HeadlessGameTests
{
    private const int Gold = DesignItem._moneyId;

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

    public static TheoryData<string, int> Faults => new()
    {
        { nameof(FakeNetwork.Repeat), 5 },
        { nameof(FakeNetwork.Delay), 5 },
        { nameof(FakeNetwork.LoseRequest), 5 },
        { nameof(FakeNetwork.LoseAnswer), 5 },
        { nameof(FakeNetwork.Refuse), 0 },
    };

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_troubled_call_counts_once_or_not_at_all(string fault, int gain)
    {
        using var game = new HeadlessGame(new HarnessOptions { IsDev = true });
        Action order = fault switch
        {
            nameof(FakeNetwork.Repeat) => game.Network.Repeat<WWWTestAddItem>,
            nameof(FakeNetwork.Delay) => () => game.Network.Delay<WWWTestAddItem>(3),
            nameof(FakeNetwork.LoseRequest) => () => game.Network.LoseRequest<WWWTestAddItem>(),
            nameof(FakeNetwork.LoseAnswer) => () => game.Network.LoseAnswer<WWWTestAddItem>(tries: 2),
            _ => () => game.Network.Refuse<WWWTestAddItem>(),
        };
        order();
        game.Send(WebConnector.Add<WWWTestAddItem>(), req => (req._itemId, req._itemCount) = (Gold, 5));
        Assert.Equal(gain == 0, game.Box is not null);
        Assert.Equal(5, Assert.Single(game.Network.Sent<TestAddItemReq>())._itemCount);
        game.LogInAgain();
        Assert.Equal(AdvancedPlayer.Gold + gain, game.Count(Gold));
    }

    [Fact]
    public void After_a_lost_connection_the_game_comes_back_through_the_title()
    {
        using var game = new HeadlessGame(new HarnessOptions { IsDev = true });
        game.Network.LoseAnswer<WWWTestAddItem>(tries: 3);
        WebConnector.Add<WWWTestAddItem>().Send(req => (req._itemId, req._itemCount) = (Gold, 5));
        game.Settle();
        game.Press("Msg_MsgBox_One/Close");
        game.WaitForMain();
        Assert.Equal(AdvancedPlayer.Gold + 5, game.Count(Gold));
    }

    [Fact]
    public void Game_and_server_share_the_clock_of_the_test_and_others_can_join()
    {
        using var game = new HeadlessGame();
        game.Now = game.Now.Date.AddDays(1);
        game.Wait(30);
        var other = game.Server.AddClient("other", call => call.SetLevel(5));
        Assert.Equal((game.Now, game.Now), (Util.GetCurrentTime(), other.User._createTime));
        game.LogInAgain(loginId: other.LoginId);
        Assert.Equal(5, Global.Instance.GetUserLevel());
    }
}
