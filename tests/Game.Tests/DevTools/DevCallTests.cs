/*
 * Works the developer's menu by presses and typed values, and compares what the game then holds
 * with what its server has stored. Run carries out one action: Fill presses the button and types
 * the values, OK sends them, and the windows are closed after the answer. Snapshot puts the
 * account's state into lines of text, which are compared before an action, after it and after a
 * new login. Bad values go through Fill alone, since their form has to stay open. xUnit builds a
 * new game for each case, with Prepare giving the account something to reset.
 */
using Brimoth.GameServer;

namespace Brimoth.Game.Tests;

/// <summary>Every action of the developer's menu, by presses, against the real rules.</summary>
public sealed class DevCallTests : IDisposable
{
    /// <summary>
    /// A field initializer can't use instance members, so Prepare is static and reaches the account
    /// through its Call.
    /// </summary>
    private readonly HeadlessGame _game = new(new HarnessOptions { IsDev = true, Prepare = Prepare });

    /// <summary>Steps are divided by ";": a button, then the values of its form. The last step must change the account.</summary>
    [Theory]
    [InlineData("Gold&Cash")]
    [InlineData("ResetCurrency")]
    [InlineData("InvenMax")]
    [InlineData("TestItem")]
    [InlineData("AddItem 1 77")]
    [InlineData("AddItem {stone} 2")]
    [InlineData("ResetItem")]
    [InlineData("AddStorage 2 5 1")]
    [InlineData("AddStorage 2 5 1; ResetStorage")]
    [InlineData("ResetChar; TestChar")]
    [InlineData("AddChar 1 99 9999 99")]
    [InlineData("AddChar 1 2 9 1; ResetChar")]
    [InlineData("SetTeamLevel 9999")]
    [InlineData("SetTeamLevelExp 5")]
    [InlineData("AddTeamLevelExp 500")]
    [InlineData("ClearStage 0 0")]
    [InlineData("ResetStage 2")]
    [InlineData("ResetStage 0")]
    [InlineData("UpgradeLevel 1 5 1")]
    [InlineData("UpgradeLevel 1 5 1; UpgradeReset")]
    [InlineData("SetEquipmentLevel {weapon} 9999; SetEquipmentLevel 0 3")]
    [InlineData("SetLegendLevel 7")]
    [InlineData("LearnSkill -1 999 99 -1")]
    [InlineData("SetSkill -1 3 -1 1")]
    [InlineData("LearnSkill -1 2 1 2; ResetSkill")]
    [InlineData("SetMastery 0 9999")]
    [InlineData("SetMastery 0 1; SetMastery -1 0")]
    [InlineData("SetCharacteristic 1 9999")]
    [InlineData("SetCharacteristic -1 1; ResetCharacteristic")]
    [InlineData("SetKeepMark -1 9999")]
    [InlineData("SetKeepMark -1 2; SetKeepMark -2 0")]
    [InlineData("RelicLevel 0 9999")]
    [InlineData("RelicLevel 0 1; RelicLevel -1")]
    [InlineData("PowerStoneLevel 1 9999")]
    [InlineData("PowerStoneLevel 1 2; PowerStoneLevel -1")]
    [InlineData("AddSoulStone {stone} 10 20")]
    [InlineData("AddTreasure 1 9999")]
    [InlineData("AddPattern {pattern} 2")]
    [InlineData("AddPattern {pattern} 2; ResetPattern")]
    [InlineData("AddAdsBuffExp 1 30")]
    [InlineData("SetGachaLevel 1 3")]
    [InlineData("SetGacha10000 1; SetGachaLevel 1 1")]
    [InlineData("MissionClear 1")]
    [InlineData("MissionClear 1; MissionReset 1")]
    [InlineData("AchievementReset {achievement}")]
    [InlineData("GotoGuideMission 9")]
    [InlineData("TutorialReset 5")]
    [InlineData("ScenarioReset 1")]
    [InlineData("ScenarioAllReset")]
    [InlineData("OfflineReward 30")]
    [InlineData("OfflineReward4")]
    [InlineData("OneDayReward")]
    [InlineData("ShopMonthly29Day")]
    [InlineData("ShopMonthlyPreOrder")]
    public void After_an_action_the_game_holds_what_a_new_login_would_load(string steps)
    {
        // Taken anew before each step, so only the last step is compared. In "AddStorage 2 5 1;
        // ResetStorage" the first step just supplies the mail whose removal has to show.
        var before = "";
        foreach (var step in steps.Split("; "))
        {
            before = Snapshot();
            // The ids are filled in step by step, so {weapon} means the one equipped at that
            // moment.
            Run(WithIds(step).Split(' '));
        }

        var after = Snapshot();
        Assert.NotEqual(before, after);
        // Until here the game holds what it made of the server's answers; the login loads the
        // account afresh. A difference means that the client's update and the stored account
        // disagree. Comparing line by line lets a failure point at the kind that differs.
        _game.LogInAgain();
        Assert.Equal(after.Split('\n'), Snapshot().Split('\n'));
    }

    [Fact]
    public void A_developer_gets_rich_sends_himself_a_mail_and_sets_his_level()
    {
        // Tickets and gear are stored as currencies too.
        int[] others = [BossTicket, 1101];
        var before = Array.ConvertAll(others, _game.Count);
        Run("Gold&Cash");
        Assert.All([Gold, Gems, Lanterns], id => Assert.Equal(1_000_000_000, Global.Instance._inventory._itemMoney.Find(id)!._count));
        Run("ResetCurrency");
        // Gold drops to 0 while the ticket and the gear keep their earlier counts: the reset must
        // not take everything that is stored as a currency.
        Assert.Equal([0, .. before], [_game.Count(Gold), .. others.Select(_game.Count)]);

        Run("AddStorage", "2", "5", "1");
        // Asks the server's account and not the game's mailbox, so the mail must really have been
        // stored.
        Assert.Equal((2, 5L), _game.OnServer(call => call.Account.Mails.All.Select(mail => (mail._itemId, mail._count)).Last()));

        Run("SetTeamLevel", "50");
        Assert.Contains("LV. 50", _game.Screen, StringComparison.OrdinalIgnoreCase);
    }

    [Fact]
    public void No_button_ends_in_a_failure_on_a_new_account()
    {
        // A separate account, because the usual one has been through Prepare and would hide
        // failures on empty lists.
        _game.Server.Change("newcomer", call => SampleAccounts.Fill(call, SampleAccount.New));
        _game.LogInAgain(loginId: "newcomer");
        var menu = _game.Open<PopupDevelopTest>(popup => popup.InitPopup());
        // The names are copied out first, since the loop closes the menu that owns the buttons.
        var names = menu.Node.Require("Actions").AllBelow<UIButton>().ConvertAll(button => button.Node.Name);
        // Guards against an empty list, with which the loop would pass without pressing anything.
        Assert.Contains("Gold&Cash", names);
        foreach (var name in names)
        {
            _game.CloseAll();
            // With a name alone, Run presses no OK. A button with a form is therefore only opened
            // and closed again, while one without a form acts.
            Run(name);
        }
    }

    [Fact]
    public void A_day_back_moves_all_dates_and_makes_a_day_pass()
    {
        // Dates reads the first monthly package, so the account needs one before the dates are
        // taken.
        Run("ShopMonthly29Day");
        var before = _game.OnServer(Dates);
        Run("ChangeAccountDate", "-1", "-2");
        // One day and two hours back make 26 hours, and each date must move by exactly that.
        Assert.Equal(before.Select(date => date.AddHours(-26)), _game.OnServer(Dates));
        // The game's own copy of the creation time must have moved too, not just the server's. It
        // is the first entry of Dates.
        Assert.Equal(before[0].AddHours(-26), Global.Instance._User._createTime);

        static DateTime[] Dates(Call call) =>
            [call.User._createTime, call.Account.Mails.All.First()._createTime, call.Account.Get<GetShopMonthlyAck>()._list[0]._startTime];
    }

    [Fact]
    public void A_copy_takes_all_but_id_and_name()
    {
        // The source's id is known only once AddClient has made the other account, so it starts as
        // 0 and the callback fills it in.
        var (id, name, source) = (Global.Instance._User._id, Global.Instance._User._name, 0);
        _game.Server.AddClient("other", call =>
        {
            source = call.User._id;
            call.SetLevel(7);
            call.Purse.Set(Gold, 4321);
        });
        Run("CopyUser", "0", $"{source}");
        // Restart and login make the values below come from what was stored, not from what the
        // game or the server still had in memory.
        _game.Server.Restart();
        _game.LogInAgain();

        var user = Global.Instance._User;
        Assert.Equal((id, name, 7, 4321L), (user._id, user._name, user._level, _game.Count(Gold)));
        // Prepare gave this account a legend. It is gone, so the copy replaces the old contents
        // and doesn't merge with them.
        Assert.Empty(LegendManager.Instance.GetLegend());
        Assert.False(StageManager.Instance.IsClear(1, 1));
    }

    /// <summary>An empty answer stands for a field without a number, which is met with silence.</summary>
    [Theory]
    [InlineData("AddItem 987654", "The table has no such row.")]
    [InlineData("AddStorage 2 five 1", "")]
    [InlineData("SetTeamLevel", "")]
    [InlineData("UpgradeLevel 1 5 256", "")]
    [InlineData("UpgradeLevel 1 5 2", "There is no such slot (stats have only slot 1).")]
    [InlineData("AddTreasure 1 0", "The level can't be below 1.")]
    [InlineData("AddPattern 987654 1", "DesignPattern has no row 987654.")]
    [InlineData("ScenarioReset 0 1", "There is no such scene.")]
    [InlineData("ScenarioReset 2", "This world's scene has not been seen.")]
    [InlineData("CopyUser 0 1 {longKey}", "A userKey has at most 64 characters.")]
    public void Bad_values_send_nothing_and_leave_the_form_open(string step, string answer)
    {
        // Run would not do here: it requires that no box is shown and closes the form, whereas
        // this test looks at both.
        Fill(WithIds(step).Split(' '));
        _game.Press("OK");
        // A box takes precedence over a toast; with neither, the result is the empty text that
        // stands for silence.
        Assert.Equal(answer, _game.Box ?? _game.Toasts.LastOrDefault(""));
        Assert.True(_game.IsOpen<PopupDevelopTestInput>());
        // The recorded calls show that the values were turned down before anything went to the
        // server.
        Assert.DoesNotContain(_game.Network.Calls, call => call.StartsWith("Test", StringComparison.Ordinal));
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Prepare, the {achievement} mark and Snapshot all take the group from here, so they speak of
    /// the same achievement.
    /// </summary>
    private static int Achievement => Call.Table<DesignAchievement>()._data[0]._stepGroup;

    /// <summary>Something for the actions that only change what is there.</summary>
    private static void Prepare(Call call)
    {
        // The numbers match the cases above: TutorialReset 5, ScenarioReset 1 and AchievementReset
        // each need something to undo, or the snapshots before and after would be equal. The
        // legend starts at level 1, so that SetLegendLevel 7 changes it.
        call.Account.Set((int)ClientSave.eType.Tutorial + 5, "1", call.Now);
        call.Account.Set((int)ClientSave.eType.WorldScenario + 1, "1", call.Now);
        call.Account.Get<GetLegendAck>()._legendList = [new() { _legendId = Call.Table<DesignLegend>()._data[0]._id, _level = 1 }];
        call.Achievements.Find(Achievement)!._rewardStep = 1;
    }

    /// <summary>
    /// Attribute arguments must be constants, so the cases carry marks and the ids are looked up
    /// while the test runs. The long key has 65 characters, one more than the form allows.
    /// </summary>
    private static string WithIds(string step) => step
        .Replace("{stone}", $"{Call.Table<DesignSoulStone>()._data[0].id}")
        .Replace("{pattern}", $"{Call.Table<DesignPattern>()._data[0].id}")
        .Replace("{weapon}", $"{EquipmentManager.Instance.GetEquipmentEquipItemId(DesignEquipment.Data.Slot.Weapon)}")
        .Replace("{achievement}", $"{Achievement}")
        .Replace("{longKey}", new string('k', 65));

    /// <summary>What the game holds of the account, a line for each kind.</summary>
    private string Snapshot()
    {
        // An action is covered only as far as its effect appears in these lines: a new kind of
        // state needs a line here, or a wrong update of it goes unnoticed. The last line asks the
        // server for the number of mails, while the others read the game's own managers. G9 gives
        // enough digits to tell any two floats apart.
        var (global, missions) = (Global.Instance, MissionListManager.Instance);
        var (user, inventory) = (global._User, global._inventory);
        return string.Join('\n',
            $"user {user._level} {user._exp} {user._itemInvenMax}",
            Line("items", Call.Table<DesignItem>()._data.Select(item => (item._id, inventory.GetCount(item._id)))),
            Line("heroes", inventory._char.GetList().Select(hero => (hero._designId, hero._level, hero._grade, hero._enchantLevel))),
            Line("bonuses", global.Bonuses._contentsFunctionSum.Select(bonus => $"{bonus._designId} {bonus._condition} {bonus._value:G9}")),
            Line("stages", Call.Table<DesignStage>()._data.Where(StageManager.Instance.IsClear).Select(stage => stage._id)),
            Line("skills", SkillManager.Instance.GetSkillList().Values.Select(skill => (skill._skillId, skill.level, skill.fame))),
            Line("legends", LegendManager.Instance.GetLegend().Select(legend => (legend._legendId, legend._level))),
            Line("patterns", PatternManager.Instance.GetList().Values.Select(pattern => (pattern._idx, pattern._level))),
            Line("ad buffs", global._adsBuffManager.GetAdsBuffList().Values.Select(buff => (buff._buffType, buff._viewCount))),
            Line("summons", GachaManager.Instance.GetGachaStepRecord(1).Select(step => (step.Key, step.Value._stepCount))),
            Line("packages", ShopManager.Instance.GetShopMonthlyList().Select(package => (package._shopId, package._endTime))),
            Line("goals", missions.GetMissionProgressList(1).Where(goal => goal.CheckRewardOpen()).Select(goal => goal._missionListId)),
            Line("scenes", global._gameData.GetAllScenario()),
            $"tutorial {global._gameData.IsClientSave((int)ClientSave.eType.Tutorial + 5)}",
            $"guide {GuideMissionManager.Instance.GetGuideMission()._missionId}",
            $"achievement {missions.GetAchievementWithStepGroup(Achievement)._rewardStep}",
            $"last mail {StorageManager.Instance.GetStorage(Storage.eType.NormalStorage).GetLastIndex()}",
            $"mails {_game.OnServer(call => call.Account.Mails.All.Count())}");

        // Sorted, because a list changed in play may stand in another order than the same list
        // after a login.
        static string Line<T>(string kind, IEnumerable<T> values) => $"{kind} {string.Join(' ', values.Order())}";
    }

    private void Fill(params string[] words)
    {
        _game.Press("DevelopTest", words[0]);
        // A button without a form leaves nothing to find, which gives an empty list and types
        // nothing. Hidden fields are left out, as they would shift the values onto the wrong
        // fields.
        var fields = PopupManager.Find<PopupDevelopTestInput>()?.Node.AllBelow<UIInput>(activeOnly: true) ?? [];
        // Zip stops at the shorter side, so "SetTeamLevel" without a value leaves its field as it
        // was.
        foreach (var (field, value) in fields.Zip(words.Skip(1)))
        {
            _game.Type(field.Node.Name, value);
        }
    }

    private void Run(params string[] words)
    {
        Fill(words);
        // Words after the button's name mean that a form is open and waits for OK.
        if (words.Length > 1)
        {
            _game.Press("OK");
        }

        _game.WaitForMain();
        // Leaves time for a late message. The box is checked before CloseAll, which could
        // otherwise remove the sign of a failure.
        _game.Wait(1.5f);
        Assert.Null(_game.Box);
        _game.CloseAll();
    }
}
