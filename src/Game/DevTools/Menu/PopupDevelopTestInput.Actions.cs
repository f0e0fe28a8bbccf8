/*
 * Submit maps the input type to one method, which reads its fields, checks them where it can
 * against the design tables, and sends a request. A failed check shows a text and sends nothing.
 * Number throws a FormatException for a field without a valid number; Message catches it, so the
 * methods here need no handling of their own. Types that share a method are told apart inside it
 * by _inputType.
 */
namespace Brimoth;

/// <summary>What "OK" checks and sends. Fields are read before a call is made, so that a bad one leaves no call behind.</summary>
public sealed partial class PopupDevelopTestInput
{
    /// <summary>
    /// Numbers of the texts for failed checks, shown in a box by Check or as a toast by
    /// CheckWithToast. The world text also serves the scenario lookup.
    /// </summary>
    private const int NotInTableText = 829011;
    private const int NoWorldText = 829012;
    private const int NoUpgradeText = 829013;
    private const int NoLevelText = 829014;
    private const int NoSlotText = 829015;
    private const int NoMissionText = 829016;
    private const int NoPowerStoneText = 829017;
    private const int LongKeyText = 829018;
    private const int NoTreasureText = 829019;
    private const int LowLevelText = 829020;
    private const int NoRelicText = 829021;
    private const int NoBuffText = 829022;
    private const int NoPatternText = 829023;
    private const int NoPatternLevelText = 829024;

    private const int MaxKeyLength = 64;
    /// <summary>
    /// Typed as the id of a tutorial, this stands for the whole set.
    /// </summary>
    private const int AllTutorials = -1;

    /// <summary>
    /// Null for None, in which case OK does nothing. A new input type needs a line here, and one in
    /// FieldsOf unless it uses fields 1 and 2.
    /// </summary>
    private Action? Submit => _inputType switch
    {
        InputType.GuestLogin or InputType.GuestLoginLocal => LogIn,
        InputType.AddItem => AddItem,
        InputType.AddChar => AddChar,
        InputType.SetTeamLevelExp or InputType.AddTeamLevelExp or InputType.SetTeamLevel => SetTeamLevel,
        InputType.ClearStage => ClearStage,
        InputType.ResetStage => ResetStage,
        InputType.UpgradeLevel => SetUpgrade,
        InputType.TutorialReset => ResetTutorial,
        InputType.AddStorage => AddMail,
        InputType.MissionReset or InputType.MissionClear => ChangeMission,
        InputType.PowerStoneLevel => SetPowerStone,
        InputType.AchievementReset => ResetAchievement,
        InputType.SetEquipmentLevel => SetEquipment,
        InputType.SetLegendLevel => SetLegend,
        InputType.OfflineReward => PayTimeAway,
        InputType.GotoGuideMission => GoToGuideMission,
        InputType.ScenarioReset => ResetScenario,
        InputType.LearnSkill or InputType.SetSkill => SetSkill,
        InputType.SetCharacteristic => SetCharacteristic,
        InputType.CopyUser => CopyUser,
        InputType.AddTreasure => AddTreasure,
        InputType.RelicLevel => SetRelic,
        InputType.AddAdsBuffExp => AddAdsBuffExp,
        InputType.SetKeepMark => SetKeepMark,
        InputType.SetGachaLevel or InputType.SetGacha10000 => SetGachaLevel,
        InputType.SetMastery => SetMastery,
        InputType.AddSoulStone => AddSoulStone,
        InputType.ChangeAccountDate => MoveDates,
        InputType.AddPattern => AddPattern,
        _ => null,
    };

    private static T Table<T>() where T : TableBase => TableManager.Require<T>();

    /// <summary>Shows the text in a message box when the check fails.</summary>
    private static bool Check(bool isValid, int text, params ReadOnlySpan<object?> arguments)
    {
        // The result is passed through, so checks can be joined with &&: the first failure ends
        // the chain and only its text appears.
        if (!isValid)
        {
            MsgBox.Notice(text, arguments);
        }

        return isValid;
    }

    /// <summary>
    /// Same contract as Check, with a toast in place of the box.
    /// </summary>
    private static bool CheckWithToast(bool isValid, int text)
    {
        if (!isValid)
        {
            InstanceMsg.AddMsg(text);
        }

        return isValid;
    }

    private void LogIn()
    {
        // A blank name does nothing and leaves the form open.
        if (!IsEmpty(0))
        {
            (SceneDirector.GetCurScene() as LoginScene)?.LoginAs(Field(0).Value, isLocal: _inputType == InputType.GuestLoginLocal);
            // Also reached when the current scene is not the login scene; the login is then
            // skipped and the form just closes.
            Close();
        }
    }

    private void AddItem()
    {
        var (id, count) = (Number(1, whenEmpty: 0), IsEmpty(2) ? 0 : Number<long>(2));
        // Only a blank id skips the table and goes out as 0; a typed 0 is looked up like any other
        // id. A blank count is sent as 0.
        if (Check(IsEmpty(1) || Table<DesignItem>().GetData(id) is not null, NotInTableText))
        {
            WebConnector.Add<WWWTestAddItem>().Send(req => (req._itemId, req._itemCount) = (id, count));
        }
    }

    private void AddChar()
    {
        var id = Number(1, whenEmpty: 0);
        // Unlike in AddItem, any id below 1 passes without a row in the table, typed or blank.
        if (Check(id < 1 || Table<DesignCharacter>().GetData(id) is not null, NotInTableText))
        {
            // Grade and level are raised to at least 1. The fields "7", "", "0" and "" give (7, 1,
            // 1, 0).
            var values = (id, Math.Max(1, Number(2, whenEmpty: 1)), Math.Max(1, Number(3, whenEmpty: 1)), Number(4, whenEmpty: 0));
            WebConnector.Add<WWWTestAddChar>().Send(req => (req._charId, req._grade, req._level, req._enchantLevel) = values);
        }
    }

    private void SetTeamLevel()
    {
        // One request serves three types, and the flags tell them apart. The number travels in
        // _exp even when it is a level: 25 gives (25, false, true) for SetTeamLevel and (25, true,
        // false) for AddTeamLevelExp.
        var values = (Number<long>(0), _inputType == InputType.AddTeamLevelExp, _inputType == InputType.SetTeamLevel);
        WebConnector.Add<WWWTestTeamLevelUp>().Send(req => (req._exp, req._isAdd, req._isLevel) = values);
    }

    private void ClearStage()
    {
        var (world, stage) = (Number(1), Number(2));
        // World 0 passes without a lookup. The stage number is not compared with the table here.
        if (Check(world == 0 || Table<DesignStage>().GetDataFromWorld(world) is not null, NoWorldText))
        {
            WebConnector.Add<WWWTestClearStage>().Send(req => (req._worldId, req._stage) = (world, stage), OK);
        }
    }

    private void ResetStage()
    {
        // A negative world counts as 0, which also moves the StageManager back to the first stage
        // before the request goes out. For other worlds only the request is sent.
        var world = Math.Max(0, Number(0));
        if (world == 0)
        {
            StageManager.Instance.BackToFirstStage();
        }

        WebConnector.Add<WWWTestClearStage>().Send(req => (req._isReset, req._worldId) = (true, world), OK);
    }

    private void SetUpgrade()
    {
        // The slot is parsed as a byte, so 256 or -1 counts as no number and ends the action
        // before any check.
        var upgrade = new UpgradeData { _designId = Number(1), _level = Number(2), _slot = Number<byte>(3) };
        var row = upgrade.GetDesignUpgrade();
        // The order matters: the row has to be known before its level type and its type are read.
        // Level 0 needs no row in the level table. An upgrade of type Stat accepts only the first
        // slot, while other types take any.
        if (Check(row is not null, NoUpgradeText)
            && Check(upgrade._level == 0 || Table<DesignUpgradeLevel>().GetData(row!._levelupType, upgrade._level) is not null, NoLevelText)
            && Check(row!._type != DesignUpgrade.Data.Type.Stat || upgrade._slot == UpgradeRules.FirstSlot, NoSlotText))
        {
            WebConnector.Add<WWWTestUpgrade>().Send(req => req._data = upgrade, OK);
        }
    }

    private void ResetTutorial()
    {
        var id = Number(0);
        // -1 sends an empty list. Any other id becomes a single save number, counted from the
        // start of the tutorial range: id 3 gives Tutorial + 3.
        WebConnector.Add<WWWTestTutorial>().Send(req => req._tutorial = id == AllTutorials ? [] : [(int)ClientSave.eType.Tutorial + id], OK);
    }

    private void AddMail()
    {
        // All three fields have to hold numbers, as a blank one throws. The ids are sent without a
        // table lookup.
        var values = (Number(1), Number<long>(2), Number(3));
        WebConnector.Add<WWWTestStorage>().Send(req => (req._itemId, req._count, req._mailId) = values, OK);
    }

    private void ChangeMission()
    {
        var (group, entry) = (Number(1), Number(2, whenEmpty: 0));
        // Only the group is looked up. The entry goes out as typed, or as 0 when blank.
        if (!Check(Table<DesignMission>().GetData(group) is not null, NoMissionText))
        {
            return;
        }

        // Both requests carry the same pair; the input type only decides which one is sent.
        if (_inputType == InputType.MissionClear)
        {
            WebConnector.Add<WWWTestMissionClear>().Send(req => (req._missionGroupId, req._missionListId) = (group, entry), OK);
        }
        else
        {
            WebConnector.Add<WWWTestMissionReset>().Send(req => (req._missionGroupId, req._missionListId) = (group, entry), OK);
        }
    }

    private void SetPowerStone()
    {
        var (id, level) = (Number(1), Number(2, whenEmpty: 0));
        if (Check(id < 1 || Table<DesignPowerStoneFunction>().GetData(id) is not null, NoPowerStoneText))
        {
            // An id below 1 asks for a reset, and a typed level is then dropped: id 0 with level 3
            // gives (true, 0, 0), while id 5 with level 3 gives (false, 5, 3).
            var values = id < 1 ? (true, 0, 0) : (false, id, level);
            WebConnector.Add<WWWTestPowerStoneLevel>().Send(req => (req._isReset, req._powerStoneId, req._level) = values, OK);
        }
    }

    private void ResetAchievement()
    {
        // Blank or unreadable text becomes 0 here instead of throwing, and 0 passes the check
        // below and is sent as the group.
        var group = NumberOrZero(1);
        // A group is known if it is a mission group or an achievement group that has a step 1.
        var isKnown = Table<DesignMission>().GetData(group) is not null || Table<DesignAchievement>().GetStep(group, 1) is not null;
        if (Check(group < 1 || isKnown, NoMissionText))
        {
            WebConnector.Add<WWWTestMissionReset>().Send(req => (req._isAchievement, req._missionGroupId) = (true, group), OK);
        }
    }

    private void SetEquipment()
    {
        // The item may be blank and is then sent as 0, but the level is required.
        var values = (Number(1, whenEmpty: 0), Number(2));
        WebConnector.Add<WWWTestEquipmentLevel>().Send(req => (req._itemId, req._level) = values);
    }

    private void SetLegend()
    {
        var level = Number(0);
        WebConnector.Add<WWWTestLegendLevel>().Send(req => req._level = level);
    }

    private void PayTimeAway()
    {
        var minutes = Number(0);
        WebConnector.Add<WWWTestOfflineReward>().Send(req => req._min = minutes);
    }

    /// <summary>
    /// Reading the field inside the callback works because NumberOrZero does not throw on bad text.
    /// Number would throw here only after the call had been added.
    /// </summary>
    private void GoToGuideMission() =>
        WebConnector.Add<WWWTestMissionReset>().Send(req => (req._isGuideMission, req._missionGroupId) = (true, NumberOrZero(1)), OK);

    private void SetSkill()
    {
        var type = _inputType == InputType.LearnSkill ? TestSkillReq.Type.Learn : TestSkillReq.Type.Set;
        // LearnSkill and SetSkill use the same four numbers, and none may be blank.
        var values = (type, Number(1), Number(2), Number(3), Number(4));
        WebConnector.Add<WWWTestSkill>().Send(req => (req._type, req._skillId, req._level, req._fame, req._category) = values, OK);
    }

    private void SetCharacteristic()
    {
        var values = (Number(1), Number(2));
        WebConnector.Add<WWWTestCharacteristic>().Send(req => (req._id, req._level) = values, OK);
    }

    private void CopyUser()
    {
        // The length is checked before field 2 is parsed: 64 characters pass and 65 bring the
        // toast.
        if (CheckWithToast(Field(3).Value.Length <= MaxKeyLength, LongKeyText))
        {
            // Only the exact text "1" in the first field sets _isLive; "01" or "1" followed by a
            // space does not. The key stays text and is sent as typed.
            var values = (Field(1).Value == "1", Number(2), Field(3).Value);
            WebConnector.Add<WWWTestCopyUser>().Send(req => (req._isLive, req._userId, req._userKey) = values, OK);
        }
    }

    private void AddTreasure()
    {
        if (CheckWithToast(Table<DesignTreasure>().GetData(Number(1)) is not null, NoTreasureText)
            && CheckWithToast(Number(2) >= 1, LowLevelText))
        {
            // The fields are read a second time here. The checks above have already parsed both,
            // so bad text has thrown before the call is added.
            WebConnector.Add<WWWTestAddTreasure>().Send(req => (req._treasureId, req._level) = (Number(1), Number(2)), OK);
        }
    }

    private void SetRelic()
    {
        var (id, level) = (Number(1), Number(2, whenEmpty: 0));
        // An id below 1 passes without a row and is sent as typed; a blank level becomes 0.
        if (Check(id < 1 || Table<DesignRelic>().GetData(id) is not null, NoRelicText))
        {
            WebConnector.Add<WWWTestRelicLevel>().Send(req => (req._designId, req._level) = (id, level), OK);
        }
    }

    private void AddAdsBuffExp()
    {
        var (id, exp) = (Number(1), Number(2, whenEmpty: 0));
        // Follows the rule of SetRelic: ids below 1 pass, and blank experience is sent as 0.
        if (Check(id < 1 || Table<DesignAdsBuff>().GetData(id) is not null, NoBuffText))
        {
            WebConnector.Add<WWWTestAddAdsBuffExp>().Send(req => (req._adsBuffType, req._exp) = (id, exp), OK);
        }
    }

    private void SetKeepMark()
    {
        var values = (Number(1), Number(2));
        WebConnector.Add<WWWTestKeepMark>().Send(req => (req._id, req._level) = values, OK);
    }

    private void SetGachaLevel()
    {
        // SetGacha10000 shows only field 1. The conditional keeps the hidden field 2 from being
        // parsed, as its blank text would throw, and sends 0 for the step.
        var values = (Number(1), _inputType == InputType.SetGachaLevel ? Number(2) : 0);
        WebConnector.Add<WWWTestGachaLevel>().Send(req => (req._stepGroup, req._step) = values, OK);
    }

    private void SetMastery()
    {
        var values = (Number(1), Number(2));
        WebConnector.Add<WWWTestMastery>().Send(req => (req._id, req._level) = values, OK);
    }

    private void AddSoulStone()
    {
        var values = (Number(1), Number(2), Number(3));
        WebConnector.Add<WWWTestSoulStone>().Send(req => (req._id, req._posX, req._posY) = values, OK);
    }

    private void MoveDates()
    {
        // Fills the blanks in the form itself, so that the numbers below parse and the user sees
        // what was sent: "", "5" and "" become 0, 5 and 0.
        foreach (var field in Enumerable.Range(1, 3).Where(IsEmpty))
        {
            Field(field).Value = "0";
        }

        var values = (Number(1), Number(2), Number(3));
        WebConnector.Add<WWWTestChangeAccountDate>().Send(req => (req._changeDay, req._changeHour, req._changeMin) = values, OK);
    }

    private void AddPattern()
    {
        var id = Number(1);
        var row = Table<DesignPattern>().GetData(id);
        // The pattern in the middle always matches and only declares the level. Field 2 is thus
        // parsed after the id is known to be good, so an unknown id brings its box even when the
        // level is blank. The level is looked up under the level type of the found row, which is
        // why the row has to come first.
        if (Check(row is not null, NoPatternText, id) && Number(2) is var level
            && Check(Table<DesignPatternLevel>().GetData(row!.levelUpType, level) is not null, NoPatternLevelText, id, row.levelUpType, level))
        {
            WebConnector.Add<WWWTestPatternAdd>().Send(req => (req._designId, req._level) = (id, level), OK);
        }
    }
}
