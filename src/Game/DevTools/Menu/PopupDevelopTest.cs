/*
 * Turns the node name of a pressed button into a developer action. Message tries the names of
 * input types first and opens the form for a match, then the table of requests, and then the
 * switch in ActLocally. Button names are therefore keys: renaming a node means renaming its enum
 * value, table key or case as well.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>The developer's menu. A button that is named after a type of form opens that form; the others act at once.</summary>
public sealed class PopupDevelopTest : PopupBase
{
    /// <summary>By the name of the button.</summary>
    private static readonly Dictionary<string, Action<UIButton>> Calls = new()
    {
        ["Gold&Cash"] = btn => WebConnector.Add<WWWTestGold>().Send(button: btn),
        ["ResetCurrency"] = btn => WebConnector.Add<WWWTestGold>().Send(req => req._isReset = true, btn),
        ["InvenMax"] = btn => WebConnector.Add<WWWTestInvenMax>().Send(button: btn),
        ["TestItem"] = btn => WebConnector.Add<WWWTestAddItem>().Send(button: btn),
        ["ResetItem"] = btn => WebConnector.Add<WWWTestResetItem>().Send(button: btn),
        ["ResetStorage"] = btn => WebConnector.Add<WWWTestStorage>().Send(req => req._itemId = TestStorageReq.EmptyMailbox, btn),
        ["TestChar"] = btn => WebConnector.Add<WWWTestAddChar>().Send(button: btn),
        ["ResetChar"] = btn => WebConnector.Add<WWWTestResetChar>().Send(button: btn),
        ["UpgradeReset"] = btn => WebConnector.Add<WWWTestUpgrade>().Send(req => req._data._designId = TestUpgradeReq.ResetAll, btn),
        ["OfflineReward1"] = btn => PayTimeAway(TimeSpan.FromHours(6), btn),
        ["OfflineReward2"] = btn => PayTimeAway(TimeSpan.FromHours(18), btn),
        ["OfflineReward3"] = btn => PayTimeAway(TimeSpan.FromDays(3), btn),
        ["OfflineReward4"] = btn => PayTimeAway(TimeSpan.FromDays(12), btn),
        ["ScenarioAllReset"] = btn =>
            WebConnector.Add<WWWTestResetScenario>().Send(req => req._scenario = Global.Instance._gameData.GetAllScenario(), btn),
        ["ResetSkill"] = btn => WebConnector.Add<WWWTestSkill>().Send(req => req._skillId = TestSkillReq.ResetAll, btn),
        ["ResetCharacteristic"] = btn =>
            WebConnector.Add<WWWTestCharacteristic>().Send(req => req._id = TestCharacteristicReq.ResetAll, btn),
        ["OneDayReward"] = btn => WebConnector.Add<WWWTestOneDayReward>().Send(button: btn),
        ["ResetPattern"] = btn => WebConnector.Add<WWWTestPatternReset>().Send(button: btn),
        ["GuildBossRankInit"] = btn => WebConnector.Add<WWWTestGuildBossRankInit>().Send(button: btn),
        ["ShopMonthly29Day"] = btn => WebConnector.Add<WWWTestShopMonthly>().Send(req => req._daysAgo = 29, btn),
        ["ShopMonthlyPreOrder"] = btn => WebConnector.Add<WWWTestShopMonthly>().Send(req => req._preOrderCount = 1, btn),
        ["GuildLeagueNext"] = btn => WebConnector.Add<WWWTest>().Send(req => req._type = 1, btn),
        ["GuildLeagueNextForceSchedule"] = btn => WebConnector.Add<WWWTest>().Send(req => req._type = 2, btn),
    };

    /// <summary>
    /// Presumes that the current party has a battle character; Potential and CharacterEnchant open
    /// their popups for it.
    /// </summary>
    private static Character BattleHero => PartyManager.Instance.GetCurrentPartyBattleCharacter()!;

    public void InitPopup()
    {
        // "Close" is left out so that its state does not depend on the developer option.
        foreach (var child in Node.Children.Where(child => child.Name != "Close"))
        {
            child.SetActive(GameStart.Options.IsDev);
        }
    }

    /// <summary>
    /// Returns false only for a name that none of the three steps knows.
    /// </summary>
    public override bool Message(UIButton btn)
    {
        var name = btn.Node.Name;
        // The match is on the full name and is case-sensitive: "OfflineReward" opens the form,
        // while "OfflineReward1" is no enum value and goes on to the table. A name made of digits
        // would parse too, so a button should not be called by a number.
        if (Enum.TryParse<PopupDevelopTestInput.InputType>(name, out var form))
        {
            PopupManager.Open<PopupDevelopTestInput>().InitPopup(form);
        }
        else if (Calls.TryGetValue(name, out var send))
        {
            send(btn);
        }
        else
        {
            return ActLocally(name);
        }

        return true;
    }

    /// <summary>
    /// The request takes whole minutes: 6 hours become 360, 18 hours 1080, 3 days 4320 and 12 days
    /// 17280.
    /// </summary>
    private static void PayTimeAway(TimeSpan time, UIButton btn) =>
        WebConnector.Add<WWWTestOfflineReward>().Send(req => req._min = (int)time.TotalMinutes, btn);

    /// <summary>The pieces of a hero who is still missing, if there is one.</summary>
    private static Item HeroPieces() => TableManager.Require<DesignItem>()._data
        .Where(item => item._useFunctionType == DesignItem.Data.UseFunctionType.Character_Summon)
        .MinBy(item => Global.Instance._inventory.FindCharacter(item._useFunctionValue) is not null)!
        .MakeItem();

    /// <summary>
    /// Covers the buttons that work through scenes, popups and options instead of the table of
    /// requests. The result goes straight back to the caller of Message.
    /// </summary>
    private bool ActLocally(string name)
    {
        switch (name)
        {
            case "Close":
                Close();
                return true;
            case "TitleScene":
                SceneDirector.AbortToScene(SceneNames.Title);
                return true;
            case "ShopProductPopup":
                // Runs before Show, because it also closes this menu; the offer then opens after
                // the menu was told to close.
                RenewDailyOffer();
                PopupShopProductPopup.Show(DesignShopProductPopup.Data.OpenType.Day, conditionValue: 0);
                return true;
            case "ShopProductPopupTime":
                // The same change to the stored time, but without opening the offer.
                RenewDailyOffer();
                return true;
            case "Potential":
                PopupManager.Open<PopupPotential>().InitPopup(BattleHero);
                return true;
            case "CharacterEnchant":
                PopupManager.Open<PopupCharacterEnchant>().InitPopup(BattleHero);
                return true;
            case "ItemSummon":
                // HeroPieces takes the smallest of a yes-or-no key, and false sorts before true,
                // so the first summoning item whose hero is not in the inventory wins. When all
                // those heroes are owned, it is the first summoning item in the table.
                PopupManager.Open<PopupItemInfoNormal>().InitPopupSummon(HeroPieces());
                return true;
            case "WebView":
                PopupManager.Open<PopupWebViewStart>().InitPopup(PopupWebViewStart.Tab.Event);
                return true;
            default:
                return false;
        }
    }

    private void RenewDailyOffer()
    {
        Close();
        // Stores the time of exactly one day ago. The invariant culture keeps the text the same
        // whatever the language of the device.
        Option.SetOption(Option.OptionType.ShopProductPopupTime, Util.GetCurrentTime().AddDays(-1).ToString(CultureInfo.InvariantCulture));
    }
}
