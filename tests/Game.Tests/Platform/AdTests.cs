/*
 * Follows an advertisement from request to outcome: who gets a reward, which network is chosen,
 * and what is left behind afterwards. Most tests start with Begin, which shows the ready reward ad
 * and collects the reported states in _results. Comparing the whole list shows that an outcome
 * came once and not twice. The tests on the networks use Told, whose outcome is fixed in advance,
 * and so need no ad on the screen.
 */
using static Brimoth.AdsIntegration.eState;
using static Brimoth.AdsObject.AdsType;

namespace Brimoth.Game.Tests;

/// <summary>Advertisements as features rely on them: one outcome for each, and one at a time.</summary>
public sealed class AdTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<AdsIntegration.eState> _results = [];

    public AdTests()
    {
        _game.Enter<OpenScene>();
        Ads.Init();
        _game.Wait(0.2f);
    }

    private static AdsIntegration Ads => AdsIntegration.Instance;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_ad_watched_to_the_end_earns_the_reward_once(bool byBackKey)
    {
        Assert.True(Begin());
        Assert.Equal(0, _game.App.Audio.Volume);
        // While one ad runs, no other is ready. A second Show returns false and its caller is told
        // Playing; the first caller has heard nothing yet.
        Assert.Null(Ads.GetReadyAds(REWARD));
        Assert.False(Ads.Show(_results.Add, null, "shop5"));
        Assert.Equal([Playing], _results);
        _results.Clear();

        _game.Wait(AdBreak.Seconds - 0.5f);
        Assert.Null(_game.Driver.Find("Continue"));
        _game.Driver.WaitFor("Continue", seconds: 1);
        // Reaching the end reports nothing by itself. The outcome comes when the player presses
        // Continue or the back key.
        Assert.Empty(_results);
        if (byBackKey)
        {
            _game.Driver.Press(Key.Escape);
        }
        else
        {
            _game.Driver.Press("Continue");
        }

        Assert.Equal([Success], _results);
        Assert.Equal(1, _game.App.Audio.Volume);
        // Begin has put a 7 in here; after the reward the list must be empty for the next ad.
        Assert.Empty(Ads._args);

        // The next one is there at once.
        Assert.True(Begin());
    }

    [Theory]
    [InlineData("Skip")]
    [InlineData("Escape")]
    [InlineData("scene")]
    public void Who_leaves_early_gets_an_answer_and_no_reward(string way)
    {
        Begin();
        _game.Wait(1);
        switch (way)
        {
            case "Skip":
                _game.Driver.Press("Skip");
                break;
            case "Escape":
                _game.Driver.Press(Key.Escape);
                // The running ad uses up the back key, so no message box may open because of it.
                Assert.False(MsgBox.Instance.IsMsgBoxOpen());
                break;
            default:
                // Entering another scene takes the ad away without any press, and the caller must
                // still get his answer.
                _game.Enter<OpenScene>();
                break;
        }

        _game.Step(2);
        Assert.Equal([Failed], _results);
        Assert.False(Ads._isAds);
    }

    [Fact]
    public void Who_has_bought_ad_removal_sees_none()
    {
        Global.Instance._gameData.SetClientSave(new ClientSave { _type = (int)ClientSave.eType.NoAds, _value = "1" });
        // An ad is still ready for this player, so it is Show that passes over it and reports
        // Success at once, without a step of the game.
        Assert.NotNull(Ads.GetReadyAds(REWARD));
        Assert.True(Begin());
        Assert.Equal([Success], _results);
        Assert.Null(_game.Driver.Find("Skip"));
    }

    [Fact]
    public void The_server_says_which_network_comes_first()
    {
        DBGameConfig._list.Add(new DBGameConfig.Data
        {
            _key = "ADS_ORDER",
            _rawValue = "other, ADX,admob",
            _isActive = true,
            _endTime = DateTime.MaxValue,
        });
        // The unknown "other" is passed over, and neither the space nor the capitals keep ADX from
        // being recognised. The answer stays the same after the list has been emptied.
        Assert.IsType<AdxManager>(Ads.GetReadyAds(REWARD));
        DBGameConfig._list.Clear();
        Assert.IsType<AdxManager>(Ads.GetReadyAds(REWARD));
    }

    [Fact]
    public void Nothing_comes_between_battles_and_nobody_waits_for_it()
    {
        Assert.Null(Ads.GetReadyAds(INTERSTITIAL));
        // Returns true although no interstitial is ready, and reports Failed within the same call,
        // so the caller goes on without waiting.
        Assert.True(Ads.ShowInterstitial(_results.Add, null));
        Assert.Equal([Failed], _results);
        Assert.False(Ads._isAds);
    }

    /// <summary>What the advertiser reports, and what each network takes for a success.</summary>
    [Theory]
    [InlineData(true, false, Failed, Success)]
    [InlineData(false, true, Success, Failed)]
    public void Each_network_has_its_own_idea_of_success(
        bool isEarned, bool isPaid, AdsIntegration.eState admob, AdsIntegration.eState adx)
    {
        var services = GameStart.Options.Services;
        services.Admob = services.Adx = new Told(new AdOutcome(isEarned, isPaid));
        foreach (var network in (AdsObject[])[Network<AdmobManager>(), Network<AdxManager>()])
        {
            Assert.True(Ads.Show(_results.Add, network, "shop1"));
            // The outcome may not come within Show itself. For the second network one result is
            // skipped, the one that the first has left in the list.
            Assert.Empty(_results.Skip(network is AdxManager ? 1 : 0));
            _game.Step(3);
        }

        // The same outcome is read in two ways: with true and false, AdMob reports Failed and the
        // other Success. AdMob goes by the second value, the other network by the first.
        Assert.Equal([admob, adx], _results);
    }

    [Fact]
    public void A_show_that_fails_does_not_block_the_next()
    {
        GameStart.Options.Services.Admob = new Told(null);
        Assert.True(Ads.Show(_results.Add, Network<AdmobManager>(), "shop1"));
        _game.Step(3);
        Assert.Equal([Failed], _results);
        // The exception must end the show like any other outcome: the flag is released and the
        // sound is back at full volume.
        Assert.False(Ads._isAds);
        Assert.Equal(1, _game.App.Audio.Volume);
    }

    private AdsObject Network<T>() where T : AdsObject, new()
    {
        var network = _game.App.Kept.AddChild("Other").Add<T>();
        network.Initialize();
        _game.Step(4);
        return network;
    }

    private bool Begin()
    {
        _results.Clear();
        // Any value will do; it lets a test see that the arguments are cleared after a reward.
        Ads._args.Add(7);
        return Ads.Show(_results.Add, Ads.GetReadyAds(REWARD), "shop5");
    }

    /// <summary>
    /// Service and ad in one object, as Load returns the service itself. A null outcome makes Show
    /// return a failed task, as if the ad could not be displayed.
    /// </summary>
    private sealed class Told(AdOutcome? outcome) : IAdService, IAd
    {
        public bool IsLoaded => true;

        public Task<string> Start(string appId) => Task.FromResult("");

        public IAd Load(string unitId) => this;

        public Task<AdOutcome> Show() => outcome is { } told
            ? Task.FromResult(told)
            : Task.FromException<AdOutcome>(new InvalidOperationException("no picture"));
    }
}
