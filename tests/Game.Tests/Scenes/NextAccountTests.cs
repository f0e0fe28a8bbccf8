/*
 * Deletes an account in a running game and checks that the logins after it begin with clean static
 * state. StaticState.Read gives the state as a sorted map from names to text, and Differences
 * turns a pair of such maps into lines that begin with the name. Two pairs are compared: the state
 * as the first and the second login begin, and the state after the deletion with that after one
 * more login. The first pair may differ in what ReplacedByLogin names, the second in nothing.
 */
namespace Brimoth.Game.Tests;

public sealed class NextAccountTests
{
    /// <summary>Their records come whole with each login.</summary>
    private static readonly string[] ReplacedByLogin =
    [
        "AltarManager", "BattleRecordManager", "EquipManager", "EquipmentManager", "GuideMissionManager", "PartyManager", "PetManager",
        "SkillManager", "StageManager", "UpgradeManager",
        "Global._instance._bonuses", "Global._instance._eventManager", "Global._instance._gameData", "Global._instance._isCalcContentsFunction",
        "ChatManager._instance._ipChoiceList", "ChatManager._instance._isActvie", "ChatManager._instance._isConnect",
    ];

    [Fact]
    public void A_deleted_account_leaves_nothing_to_the_next_one()
    {
        // Index 0 is the login of the old account and index 1 the one after its deletion. The hook
        // has to be set before the game is built, or the first login would go unseen.
        var logins = new List<SortedDictionary<string, string>>();
        QuickLoginScene.Begun = () => logins.Add(StaticState.Read());
        using var game = new HeadlessGame(new HarnessOptions { Fights = true });
        EventSamples.Open(game, EventSamples.Kettle);
        EventSamples.Claim(game, "Step1/GetBtn");
        game.CloseAll();
        game.Now += TimeSpan.FromMinutes(10);
        game.Wait(25);
        game.Fights = false;
        game.Now += TimeSpan.FromDays(2);
        LeaveTraces();
        AccountDeletion.OnAccountDelete();
        game.Press("Yes", "Yes", "Yes");
        game.WaitForMain();
        game.CloseAll();
        var next = StaticState.Read();
        // The hook is static. Left in place, it would go on adding snapshots at the next login and
        // in other tests.
        QuickLoginScene.Begun = null;

        game.LogInAgain(loginId: "fresh");
        Assert.Empty(Differences(StaticState.Read(), next));
        // An entry excuses each line that begins with it, so "PetManager" covers whatever is
        // listed below that manager.
        Assert.DoesNotContain(Differences(logins[0], logins[1]), line => !ReplacedByLogin.Any(line.StartsWith));
    }

    /// <summary>In managers that few accounts fill.</summary>
    private static void LeaveTraces()
    {
        var player = Global.Instance;
        player._shopNowOnlyList.Add(new InstantShop { _designShopId = 1 });
        player._characterMagicManager.SetMagicList([new() { designID = 1, characterID = 1 }]);
        player._eventCardOpenManager.SetData([new EventRandomCardInfo { _id = 1 }]);
        player._eventFestivalBoardManager.AddData(festivalId: 1, designId: 1);
        player._eventLabyrinthManager.MakeEmptyData(TableManager.Require<DesignLabyrinth>()._data[0].id)._pastRoad.Add(1);
        StorageManager.Instance.GetStorage(Storage.eType.NormalStorage).Set(new Storage { _itemId = Gold });
        GuildBattleManager.Instance._reqGetGuildLeague = true;
        OpeningGreeter.Instance.Add(TownStage);
    }

    /// <summary>
    /// A name that just one side has counts too: "a" = "1" in fresh and no "a" in next gives "a:
    /// nothing, not 1".
    /// </summary>
    private static IEnumerable<string> Differences(SortedDictionary<string, string> fresh, SortedDictionary<string, string> next) =>
        fresh.Keys.Union(next.Keys).Where(key => fresh.GetValueOrDefault(key) != next.GetValueOrDefault(key))
            .Select(key => $"{key}: {next.GetValueOrDefault(key, "nothing")}, not {fresh.GetValueOrDefault(key, "nothing")}");
}
