/*
 * Plays the guide's pointer in a simulated game and checks where it leads, what it spends and when
 * it stops. A test prepares an account in the callback of HeadlessGame, then opens
 * PopupGuideTutorial by a press on the guide bar or the sign, or by Lead with a list of steps from
 * the design tables or from GrowthAdvice. FollowPointer then presses TouchPosition until the popup
 * closes or its presses run out. Results are read from the screen and from static managers such as
 * UpgradeManager.Instance, so the game has to be created before they are asked. Other tests look
 * at the goal's state alone.
 */
using static Brimoth.Harness.MissionSamples;
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth.Game.Tests;

public sealed class GuidePointerTests
{
    /// <summary>
    /// A press here starts the pointer for the current goal, or takes the reward once the goal is
    /// reached. Tests append "/Label_MissionName", "/Go" or "/Fighting" to read its parts, so the
    /// path must stay free of a trailing slash.
    /// </summary>
    private const string Bar = "GuideMission/MissionDetail";
    /// <summary>
    /// The tests bring this sign up by a fight without strength or by the hero's death. Its pointer
    /// follows the ways to more power instead of the current goal.
    /// </summary>
    private const string Sign = "GuideMission/RoadSign";
    /// <summary>
    /// These numbers are upgrade ids: AddUpgrades takes them together with a level,
    /// UpgradeManager.GetLevel takes them alone, and CheckCondition finds the goal that asks for
    /// one of them.
    /// </summary>
    private const int AttackTraining = 1;
    private const int HealthTraining = 2;
    private const int DefenceTraining = 3;
    private const int FestivalTowerFloor = 30201;

    /// <summary>
    /// Two steps need two presses: the first opens the missions, the second takes the reward on the
    /// first row, which is worth 30 gems. The waits give the screen time to open, so that the
    /// second press meets the button of the second step. After the last step the popup has to close
    /// by itself.
    /// </summary>
    [Fact]
    public void The_pointer_presses_the_real_buttons_one_after_another()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var gems = game.Count(Gems);
        game.Open<PopupGuideTutorial>(popup =>
            popup.Lead(["TopUI/TopMenu/Achievment", "Prefab_Popup_Achievement/ItemList/ScrollView/Grid/1/GetBtn"]));

        game.Press("TouchPosition");
        game.Wait(0.5f);
        game.Press("TouchPosition");
        game.Wait(0.5f);

        Assert.Equal(gems + 30, game.Count(Gems));
        Assert.False(game.IsOpen<PopupGuideTutorial>());
    }

    /// <summary>The tickets come from the goal before; only who has spent them is sent to claim others.</summary>
    [Theory]
    [InlineData(9, true)]
    [InlineData(10, false)]
    public void The_armour_summon_leads_past_the_missions_when_the_tickets_are_there(int tickets, bool leadsToMissions)
    {
        // The rows lie on both sides of the limit: 9 tickets send the pointer to the missions, 10
        // let it pass them. Both run the same steps, so the purse alone makes the difference.
        using var game = new HeadlessGame(SampleAccount.New, call => call.Purse.Set(ArmourTicket, tickets));
        var steps = TableManager.Require<DesignGuideMission>()._data.First(static row => row._step.Exists(step => step.Contains("#142:")))._step;
        game.Open<PopupGuideTutorial>(popup => popup.Lead(steps));

        // A single press is enough, since the question is which button the pointer has chosen
        // first. Following it further could open the missions and close them again unseen.
        game.Press("TouchPosition");

        Assert.Equal(leadsToMissions, game.IsOpen<PopupAchievement>());
    }

    /// <summary>
    /// Both rows hold the same 10 points. What differs is GoldFound: at level 0 the pointer passes
    /// the mail, at level 5 it goes there. The decision therefore can't rest on the number of
    /// points in the purse alone.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(5, true)]
    public void The_way_to_a_power_up_leads_past_the_mail_when_the_points_are_there(int levelsOfAnother, bool leadsToMail)
    {
        const int GoldFound = 11, Points = 10;
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.Purse.Set(PowerUpPoints, Points);
            call.AddUpgrades((GoldFound, levelsOfAnother));
        });
        // The row is found by a piece of its steps instead of its id, so goals may be added or
        // moved in the table. First throws when no step holds that piece, which fails the test
        // early.
        var steps = TableManager.Require<DesignGuideMission>()._data.First(static row => row._step.Exists(step => step.Contains("#4:")))._step;
        game.Open<PopupGuideTutorial>(popup => popup.Lead(steps));

        game.Press("TouchPosition");

        Assert.Equal(leadsToMail, game.IsOpen<PopupMail>());
    }

    /// <summary>
    /// The back key has to be used up by the pointer. A null Box shows that the same key press
    /// didn't also reach the field below, where it would have asked whether to quit.
    /// </summary>
    [Fact]
    public void The_back_key_skips_the_pointer_instead_of_offering_to_quit()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Press(Bar);

        game.Back();

        Assert.Equal((false, null), (game.IsOpen<PopupGuideTutorial>(), game.Box));
    }

    /// <summary>
    /// The map opens at the stage that was played last, and the goal lies in another region. The
    /// pairs 19 and 18, 31 and 30, and 37 and 36 are neighbours across a border, while 61 and 42
    /// lie further apart.
    /// </summary>
    [Theory]
    [InlineData(19, 18)]
    [InlineData(31, 30)]
    [InlineData(37, 36)]
    [InlineData(61, 42)]
    public void A_stage_goal_leads_over_the_map_into_the_next_region(int stageId, int stageBefore)
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.OpenWayTo(stageId));
        StageManager.Instance.SetLastPlayStage(stageBefore);
        SampleBattle.Strengthen(TableManager.Require<DesignStage>().Require(stageId)._minBattlePoint);
        var steps = ClearGoal(stageId)._step;
        // The last step is cut off, so the pointer ends on the map with the stage in view. With it
        // the fight would begin, and the "Select" mark that is checked below would be gone.
        game.Open<PopupGuideTutorial>(popup => popup.Lead(steps[..^1]));

        FollowPointer(game);

        Assert.True(game.Shows($"Grid/{stageId}/Select"));
    }

    /// <summary>He earns on the first stage again, and the map opens there.</summary>
    [Theory]
    [InlineData(8, false)]
    [InlineData(20, true)]
    [InlineData(32, false)]
    public void Whoever_has_gone_far_back_is_led_to_the_goals_stage(int stageId, bool isRecordOpen)
    {
        // Gives him a past: for goal 8 the stages 1 to 7 are won, for goal 20 the stages 1 to 19.
        // The goal's own stage is open but not won, or its goal would be reached at once.
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            TakeDetours(call);
            call.OpenWayTo(stageId);
            foreach (var won in Call.Table<DesignStage>()._data.Where(row => row._id < stageId))
            {
                call.Stages.Clear(won);
                call.Account.Get<GetStageAck>()._listReward.Add(new() { _stageId = won._id });
            }

            call.Missions.Records._guideMission._missionId = ClearGoal(stageId)._id;
        });
        // Without this strength the bar would ask for more power before the stage, as it does for
        // the weak hero in the next test, and the pointer would lead to growth instead of into the
        // fight.
        SampleBattle.Strengthen(TableManager.Require<DesignStage>().Require(stageId)._minBattlePoint);
        game.Wait(2);
        // In the middle row the record is opened before the bar is pressed, so the way has to work
        // from that state as well.
        if (isRecordOpen)
        {
            game.Press("RecordBtn");
        }

        game.Press(Bar);
        FollowPointer(game);

        // The fight starts some time after the last press, so the test waits for it. The text is
        // what a timeout reports.
        game.Until(() => game.Battle?._designStage._id == stageId, "he fights there");
    }

    /// <summary>
    /// The bar shows a goal for power while the hero is below what stage 3 needs, and the stage
    /// goal afterwards. A single call of FollowPointer has to cover the whole change, so the
    /// pointer must go on from one growth to the next without another press on the bar. A million
    /// gold keeps payment from ending it early.
    /// </summary>
    [Fact]
    public void A_hero_too_weak_for_the_goals_stage_is_led_from_one_growth_to_the_next_until_he_is_strong_enough()
    {
        const int StageId = 3;
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.OpenWayTo(StageId);
            call.Purse.Gain(Gold, 1_000_000);
            call.Missions.Records._guideMission._missionId = ClearGoal(StageId)._id;
        });
        Assert.Equal("Gain power for stage 1-3", game.Text($"{Bar}/Label_MissionName"));

        game.Press(Bar);
        FollowPointer(game);

        Assert.Equal("Clear 1-3 The Old Stump", game.Text($"{Bar}/Label_MissionName"));
        // The label alone could change while a screen still lies over the field. This makes sure
        // that the pointer has also led him back out.
        Assert.False(PopupManager.IsFieldHidden());
    }

    /// <summary>
    /// The added experience leaves a team level to be taken, which could draw the pointer to a step
    /// that brings no strength. Whatever FindSteps picks first, power has to be higher at the end
    /// than before.
    /// </summary>
    [Fact]
    public void The_first_way_to_more_power_brings_some_though_a_team_level_waits()
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.Purse.Gain(Gold, 10_000);
            call.User._exp += 1_000_000;
        });
        var power = PartyManager.Instance.GetCurrentPartyBattleStat();
        game.Open<PopupGuideTutorial>(popup => popup.Lead(GrowthAdvice.FindSteps()));

        FollowPointer(game);

        Assert.True(PartyManager.Instance.GetCurrentPartyBattleStat() > power);
    }

    /// <summary>
    /// Both pieces can be raised with the gold at hand, so the order in which the pointer picks
    /// them decides. The test stops at the first level that is bought and looks at which piece has
    /// got it.
    /// </summary>
    [Fact]
    public void The_worn_weapon_is_raised_before_the_spare_ones()
    {
        const int farStage = 17, spareDagger = 1101, wornDagger = 1104;
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.OpenWayTo(farStage);
            call.Purse.Gain(Gold, 1_000);
            call.ClearStages(1);
            call.ClearStages(2);
            call.Purse.Gain(spareDagger, 1);
            call.Purse.Gain(wornDagger, 1);
            call.WearGear(DesignEquipment.Data.Slot.Weapon, wornDagger);
        });

        // The hero enters stage 16 with no strength, and WaitForMain lets the game return to the
        // field. The two seconds after it give the sign time to appear before it is pressed.
        game.EnterStage(farStage - 1, strength: 0);
        game.WaitForMain();
        game.Wait(2);
        game.Press(Sign);
        // Both pieces start at level 1, so the sum stays 2 until one of them is raised. One press
        // per round stops the pointer right there; with more it could raise the spare one too and
        // hide which came first. The limit of 100 ends the loop if nothing is raised, and the
        // check below then fails.
        for (var presses = 0; presses < 100 && LevelOf(spareDagger) + LevelOf(wornDagger) == 2; presses++)
        {
            FollowPointer(game, mostPresses: 1);
        }

        Assert.Equal((1, true), (LevelOf(spareDagger), LevelOf(wornDagger) > 1));

        static int LevelOf(int piece) => EquipmentManager.Instance.GetEquipmentLevel(piece);
    }

    /// <summary>
    /// The three rows are: skills in place throughout, taken out before the fall, and taken out
    /// between the fall and the press on the sign. In the last one the sign was made while the bar
    /// was full, so the pointer has to look at the skills again when it starts.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Who_falls_while_his_skills_wait_is_led_to_their_switch_before_more_power(bool emptiesBarBefore, bool emptiesBarAfterwards)
    {
        using var game = SampleBattle.Start(FieldBossStage, strength: 2);
        EmptyBar(emptiesBarBefore);
        game.Battle!.User!.Kill();
        game.Popup<PopupDeathNotice>();
        game.Press("DeathNotice/AniRoot/Close");
        game.Wait(2);
        Assert.Equal("You lost: switch Auto on for skills", game.Text($"{Sign}/Label"));
        EmptyBar(emptiesBarAfterwards);
        game.Press(Sign);
        // With skills in place one press on the switch must do. With an empty bar the way is
        // longer, as a skill has to be put back first, and five presses are allowed for all of it.
        FollowPointer(game, mostPresses: emptiesBarBefore || emptiesBarAfterwards ? 5 : 1);
        game.Wait(2);

        // The switch alone is not enough, since Auto has nothing to use while the first place is
        // empty. Both have to hold, and then the pointer and the sign must be gone.
        Assert.True(game.Shows("Skill/Auto/On") && SkillManager.Instance.GetSkillEquip(DesignCharacterSkill.Data.Category.Active, 1)!._skillIds[0] > 0);
        Assert.False(game.IsOpen<PopupGuideTutorial>() || game.Shows(Sign));

        // Opens the skills and presses the first place, which takes out the skill there. CloseAll
        // brings back the field, so that the sign can be pressed afterwards.
        void EmptyBar(bool isMeant)
        {
            if (isMeant)
            {
                game.Press("Menu/Skill", "SkillEquipt/Places/1");
                game.CloseAll();
            }
        }
    }

    /// <summary>
    /// An idx counts the patterns in the order of SetPatterns, from 1, and the hundreds of an id
    /// give the shape. So 201 is idx 1 and is worn as shape 2, while 302 is idx 2 and fits the
    /// empty shape 3, where the pointer must put it.
    /// </summary>
    [Fact]
    public void An_empty_place_that_a_pattern_fits_is_a_way_to_more_power()
    {
        using var game = new HeadlessGame(prepare: static call => call.SetPatterns((201, 5), (302, 9)));
        PatternManager.Instance.Wear(shape: 2, idx: 1);

        game.Open<PopupGuideTutorial>(static popup => popup.Lead(FindPatternWay()!));
        FollowPointer(game);

        Assert.Equal(2, PatternManager.Instance.GetWorn(shape: 3)?._idx);
        // Once both patterns are worn there is nothing left to gain with them. A way that stayed
        // in the list would send the player round in circles.
        Assert.Null(FindPatternWay());

        // Returns null when no way has a step with "Pattern" in it, and the last check relies on
        // that. The first call above expects a way and would fail in Lead without one.
        static List<string>? FindPatternWay() =>
            GrowthAdvice.FindWays().FirstOrDefault(static way => way.Exists(static step => step.Contains("Pattern", StringComparison.Ordinal)));
    }

    /// <summary>
    /// There are three patterns of 201 and two of 101, one of each kind worn. Three equal ones
    /// merge into one of the next grade, so five become 5 - 3 + 1 = 3. The pair of 101 is too few
    /// and stays.
    /// </summary>
    [Fact]
    public void Spare_patterns_that_raise_a_worn_one_are_a_way_to_more_power()
    {
        using var game = new HeadlessGame(prepare: static call => call.SetPatterns((201, 1), (101, 5), (201, 1), (201, 1), (101, 1)));
        PatternManager.Instance.Wear(shape: 1, idx: 2);
        PatternManager.Instance.Wear(shape: 2, idx: 1);

        game.Open<PopupGuideTutorial>(static popup => popup.Lead(
            GrowthAdvice.FindWays().First(static way => way.Exists(static step => step.Contains("Merge", StringComparison.Ordinal)))));
        FollowPointer(game);

        // The list keeps the worn 201 in its first place, now with grade 2. The two 101 follow
        // with grade 1, so both the choice of pieces and the one that survives are checked.
        Assert.Equal([2, 1, 1], PatternManager.Instance.GetList().Values.Select(static pattern => pattern.GetDesignPattern()!.grade));
    }

    /// <summary>
    /// The third place of the team is empty for "PetPosition", where a 0 stands in for the pet, and
    /// filled for "LevelUpAll". With a place free the pointer has to put pet 3 into it; with a full
    /// team it has to feed. In both rows the team ends as 1, 2, 3 and is stronger.
    /// </summary>
    [Theory]
    [InlineData("PetPosition", false)]
    [InlineData("LevelUpAll", true)]
    public void A_place_in_the_pet_team_and_food_for_it_are_ways_to_more_power(string button, bool isTeamFull)
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.SetPets(4, 5, 7);
            call.SetPetTeam(1, 2, isTeamFull ? 3 : 0);
        });
        var power = PartyManager.Instance.GetCurrentPartyBattleStat();

        game.Open<PopupGuideTutorial>(popup => popup.Lead(
            GrowthAdvice.FindWays().First(way => way.Exists(step => step.Contains(button, StringComparison.Ordinal)))));
        FollowPointer(game);

        Assert.Equal([1, 2, 3], PetManager.Instance.GetTeam().Select(static pet => pet._designId));
        Assert.True(PartyManager.Instance.GetCurrentPartyBattleStat() > power);
    }

    /// <summary>
    /// One active and one passive skill are equipped, both with fame 2, so nothing but the level
    /// sets their prices apart. Level 11 beats level 12, whichever kind has it, which rules out an
    /// order by kind.
    /// </summary>
    [Theory]
    [InlineData(11, 12, "Active")]
    [InlineData(12, 11, "Passive")]
    public void The_skill_whose_next_level_costs_least_is_raised_first(int activeLevel, int passiveLevel, string raised)
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.OpenWayTo(7);
            // Active and passive sets share one numbering here: 1 is the first active set, and
            // PASSIVE_SLOT_INDEX + 1 the first passive one.
            call.EquipSkills(SkillEquip.PASSIVE_SLOT_INDEX + 1, 2001);
            call.SetSkill(1001, activeLevel, fame: 2);
            call.SetSkill(2001, passiveLevel, fame: 2);
            call.Purse.Set(SkillDust, 1_000_000);
        });

        // The filter keeps ways whose last step is a level button of a skill window, and the first
        // of them shows which skill comes first. FindWays returns them in the order in which they
        // are advised.
        Assert.Contains($"Skill_{raised}DetailInfo",
            GrowthAdvice.FindWays().First(static way => way[^1].Contains("Skill_", StringComparison.Ordinal) && way[^1].EndsWith("LvUpBtn+", StringComparison.Ordinal))[^1],
            StringComparison.Ordinal);
    }

    /// <summary>
    /// Skill 1001 stands at level 50 with fame 6, where further growth is counted in
    /// LimitBreakLevel. The pointer must still offer it, although its ordinary levels are done, and
    /// the dust is plentiful so that price plays no part.
    /// </summary>
    [Fact]
    public void The_next_level_of_a_skill_that_has_broken_its_limit_is_a_way_to_more_power()
    {
        const int skill = 1001;
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            call.SetSkill(skill, level: 50, fame: 6);
            call.Purse.Set(SkillDust, 100_000_000);
        });

        FollowWay(game, "Skill_Active");

        Assert.True(SkillManager.Instance.GetSkill(skill)!.GetProgress().LimitBreakLevel > 0);
    }

    /// <summary>
    /// The passive skill must be equipped before it counts, so the test fills the first passive set
    /// and then looks for a way with "Passive" in it. A rise in battle power proves that the step
    /// raised something that works for the hero.
    /// </summary>
    [Fact]
    public void A_passive_skill_that_is_equipped_is_a_way_to_more_power()
    {
        const int SecondBreakfast = 2001, passivePreset = SkillEquip.PASSIVE_SLOT_INDEX + 1;
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            call.OpenWayTo(7);
            call.EquipSkills(passivePreset, SecondBreakfast);
            call.SetSkill(SecondBreakfast, level: 10);
            call.Purse.Set(SkillEssence, 1_000);
        });
        var power = PartyManager.Instance.GetCurrentPartyBattleStat();

        game.Open<PopupGuideTutorial>(static popup => popup.Lead(
            GrowthAdvice.FindWays().First(static way => way.Exists(static step => step.Contains("Passive", StringComparison.Ordinal)))));
        FollowPointer(game);

        Assert.True(PartyManager.Instance.GetCurrentPartyBattleStat() > power);
    }

    /// <summary>
    /// Each kind has one skill in its first place, and one more skill is known but not equipped.
    /// The pointer has to open the second place of the right kind and put that skill there.
    /// </summary>
    [Theory]
    [InlineData(DesignCharacterSkill.Data.Category.Active, 1006)]
    [InlineData(DesignCharacterSkill.Data.Category.Passive, 2002)]
    public void A_free_place_for_a_skill_is_a_way_to_more_power(DesignCharacterSkill.Data.Category kind, int skill)
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.ClearStages(1);
            call.ClearStages(2);
            call.EquipSkills(1, 1001);
            call.EquipSkills(SkillEquip.PASSIVE_SLOT_INDEX + 1, 2001);
            call.SetSkill(skill, level: 3);
        });

        FollowWay(game, "SkillEquipt/Places/2");

        // The places on the screen count from 1 and the ids in the set from 0, so "Places/2" is
        // _skillIds[1]. GetSkillEquip takes the kind and a set number that starts at 1 for both
        // kinds, unlike EquipSkills with its offset.
        Assert.Equal(skill, SkillManager.Instance.GetSkillEquip(kind, slot: 1)!._skillIds[1]);
    }

    /// <summary>
    /// The book teaches skill 1006, and the next way is to equip that skill on the same screen. The
    /// loop stops as soon as he has learned it, so the presses that follow can be counted.
    /// </summary>
    [Fact]
    public void The_pointer_stays_on_the_screen_on_which_the_next_way_goes_on()
    {
        const int farStage = 17, skill = 1006, book = 5006;
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            call.OpenWayTo(farStage);
            call.ClearStages(1);
            call.ClearStages(2);
            call.Purse.Gain(book, 1);
        });
        game.EnterStage(farStage - 1, strength: 0);
        game.WaitForMain();
        game.Wait(2);
        game.Press(Sign);

        for (var presses = 0; presses < 20 && !SkillManager.Instance.IsHave(skill); presses++)
        {
            FollowPointer(game, mostPresses: 1);
        }

        // The free place, and the skill for it
        FollowPointer(game, mostPresses: 2);

        Assert.Equal(skill, SkillManager.Instance.GetSkillEquip(DesignCharacterSkill.Data.Category.Active, slot: 1)!._skillIds[1]);
    }

    /// <summary>
    /// Ten of each of the goods 211 to 216 are in the purse. The loop runs from 0 to 6 and so
    /// follows the way seven times, once more than there are goods, and the enchant level must then
    /// be 1. Each visit looks for its way afresh, since the one before has changed what can be
    /// done.
    /// </summary>
    [Fact]
    public void Goods_that_the_hero_can_use_are_a_way_to_more_power()
    {
        const int firstGoods = 211, slots = 6;
        using var game = new HeadlessGame(SampleAccount.New, static call =>
            Enumerable.Range(firstGoods, slots).ToList().ForEach(item => call.Purse.Set(item, 10)));

        for (var presses = 0; presses <= slots; presses++)
        {
            FollowWay(game, "CharacterEnchant");
        }

        Assert.Equal(1, PartyManager.Instance.GetCurrentPartyBattleCharacter()!._enchantLevel);
    }

    /// <summary>
    /// Five legends are at level 30 already, which leaves number 13 as the one to be grown with the
    /// cloth. The way is followed twice because its first visit need not yet bring a level above 1.
    /// </summary>
    [Fact]
    public void A_legend_that_no_goal_asks_for_is_a_way_to_more_power()
    {
        const int staff = 13;
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            call.SetLevel(30);
            call.AddLegend(1, level: 30);
            call.AddLegend(2, level: 30);
            call.AddLegend(3, level: 30);
            call.AddLegend(11, level: 30);
            call.AddLegend(12, level: 30);
            call.Purse.Set(Cloth, 300);
        });

        FollowWay(game, "LegendDetailInfo");
        FollowWay(game, "LegendDetailInfo");

        Assert.True(LegendManager.Instance.GetLegendLevel(staff) > 1);
    }

    /// <summary>
    /// Each row is a part of a path that has to turn up in some step of the advised ways. FollowWay
    /// fails if none has it, and the power is compared afterwards, so a way that merely opens a
    /// window doesn't pass.
    /// </summary>
    [Theory]
    [InlineData("WeaponCore")]
    [InlineData("TreasureRoot/Buttons/Make")]
    [InlineData("TreasureDetailInfo")]
    [InlineData("GuildZodiac")]
    [InlineData("StoneRoot/Material")]
    [InlineData("Town_Facility_Function")]
    [InlineData("Equipment_PatternDetailInfo")]
    [InlineData("Potential/")]
    public void All_that_adds_to_the_hero_is_a_way_to_more_power(string button)
    {
        // The account is made ready for all the rows at once: a guild, a treasure room with a
        // treasure, a town and a pattern. All goods with ids below 1000 are set to a million, so
        // that no way is missing for want of payment. A new source of growth needs its own
        // precondition here.
        using var game = new HeadlessGame(prepare: static call =>
        {
            call.Missions.Records._guideMission._missionId = ClearGoal(66)._id;
            call.JoinGuild();
            call.EarnTreasureRoom();
            call.SetTreasures(1);
            call.SetTown(4, 4);
            call.SetPatterns((201, 1));
            foreach (var goods in TableManager.Require<DesignItem>()._data.Where(static item => item._id < 1_000))
            {
                call.Purse.Set(goods._id, 1_000_000);
            }
        });
        // The pattern is worn through the manager once the game runs. It happens before the power
        // is measured, or its own strength would count as a gain of the pointer.
        PatternManager.Instance.Wear(shape: 2, idx: 1);
        var power = PartyManager.Instance.GetCurrentPartyBattleStat();

        FollowWay(game, button);

        Assert.True(PartyManager.Instance.GetCurrentPartyBattleStat() > power);
    }

    /// <summary>
    /// The ring is worn and both gold and ore are there, so the enchantment can be paid. The check
    /// reads the level of this one ring, which shows that the way leads to the worn piece.
    /// </summary>
    [Fact]
    public void The_worn_ring_is_led_to_its_enchantments()
    {
        const int ring = 1401, ore = 215;
        using var game = new HeadlessGame(prepare: static call =>
        {
            call.Purse.Gain(ring, 1);
            call.WearGear(DesignEquipment.Data.Slot.Charm, ring);
            call.Purse.Set(Gold, 1_000_000);
            call.Purse.Set(ore, 1_000);
        });

        FollowWay(game, "EquipmentEnchant_Charm");

        Assert.True(EquipmentManager.Instance.GetEquipmentEnchant(ring) > 0);
    }

    /// <summary>
    /// Five daggers can be merged into piece 1102, but the worn 1105 stays better than the result.
    /// The pointer has to stop at the forge then, with the equipment still open, and must not go on
    /// to the window of a piece that isn't worth wearing. The goal's own steps and the general
    /// advice have to agree on that.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_way_over_the_forge_ends_there_when_the_worn_piece_is_still_the_best(bool isGoal)
    {
        const int Dagger = 1101;
        const int FineSword = 1105;
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.Purse.Gain(Dagger, 5);
            call.Purse.Gain(FineSword, 1);
            call.WearGear(DesignEquipment.Data.Slot.Weapon, FineSword);
        });
        game.Open<PopupGuideTutorial>(popup => popup.Lead(isGoal
            ? TableManager.Require<DesignGuideMission>().GetDataFromCriteria((int)DesignCriteria.Data.TYPE.Equip_GradeUp_Target)[0]._step
            : GrowthAdvice.FindSteps()));

        FollowPointer(game);

        Assert.True(game.IsOpen<PopupEquipment>() && game.Count(Dagger + 1) > 0);
        Assert.False(game.Shows("EquipmentDetailInfo"));
    }

    /// <summary>That may be a lower one that has outgrown the first of the grade, or a lucky one whose levels a newcomer can't pay.</summary>
    [Theory]
    [InlineData(Slot.Weapon, 1104, 25, 1105)]
    [InlineData(Slot.Armor, 1204, 25, 1205)]
    [InlineData(Slot.Weapon, 1110, 1, 1105)]
    [InlineData(Slot.Weapon, 1110, 1, 1101)]
    public void The_guide_raises_a_piece_that_counts_for_its_goal_whatever_is_worn(Slot slot, int worn, int level, int paid)
    {
        // The paid piece is looked up by its reward, and the goal after that row is the one to
        // raise it. The worn piece gets its level and its place before the paid one arrives, as
        // for a player who has played on without the guide.
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            TakeDetours(call);
            call.Purse.Gain(Gold, 1_000);
            call.Purse.Gain(worn, 1);
            call.SetGearLevel(worn, level, expansions: 1);
            call.WearGear(slot, worn);
            var goals = Call.Table<DesignGuideMission>()._data;
            // FindIndex gives the row that pays one of this piece, and 1 more gives the goal that
            // follows it in the table. The pay row has to exist for this.
            var goal = goals.FindIndex(row => (row._rewardItemType, row._rewardItemValue) == (paid, 1)) + 1;
            call.Purse.Gain(paid, 1);
            call.Missions.Records._guideMission._missionId = goals[goal]._id;
        });

        game.Press(Bar);
        FollowPointer(game);

        // The goal must be reached while the worn piece keeps the level that it started with. So
        // the levels went to another piece that counts for the goal, and neither the 25 nor the 1
        // of the worn piece was touched.
        Assert.Equal((true, level), (GuideGoal.Current!.IsReached, EquipmentManager.Instance.GetEquipmentLevel(worn)));
    }

    /// <summary>He has just put it on, or the pointer does that.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_has_a_better_piece_than_the_guide_has_paid_raises_that(bool isWorn)
    {
        // The three ids rise with quality: he wears the 1101, the guide has paid the 1105, and the
        // 1107 is his own find. One row wears the 1107 from the start, the other leaves that to
        // the pointer.
        const int worn = 1101, paid = 1105, better = 1107;
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            TakeDetours(call);
            call.Purse.Gain(Gold, 10_000);
            call.Purse.Gain(worn, 1);
            call.Purse.Gain(paid, 1);
            call.Purse.Gain(better, 1);
            call.WearGear(Slot.Weapon, isWorn ? better : worn);
            var goals = Call.Table<DesignGuideMission>()._data;
            call.Missions.Records._guideMission._missionId = goals[goals.FindIndex(static row => row._rewardItemType == paid) + 1]._id;
        });

        game.Press(Bar);
        FollowPointer(game);

        // The paid piece still at level 1 shows that no gold went into it, though the goal came
        // with it. The better one is both worn and the reason why the goal is reached.
        Assert.Equal((true, better, 1), (GuideGoal.Current!.IsReached, EquipmentManager.Instance.GetEquipmentEquipItemId(Slot.Weapon),
            EquipmentManager.Instance.GetEquipmentLevel(paid)));
    }

    /// <summary>The equipment, the piece, the button that wears it, and its levels. The piece is still open then.</summary>
    [Fact]
    public void Whoever_puts_on_the_piece_that_the_guide_has_paid_is_led_straight_on_to_its_levels()
    {
        const int worn = 1101, paid = 1105;
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            TakeDetours(call);
            call.Purse.Gain(Gold, 1_000);
            call.Purse.Gain(worn, 1);
            call.Purse.Gain(paid, 1);
            call.WearGear(Slot.Weapon, worn);
            var goals = Call.Table<DesignGuideMission>()._data;
            call.Missions.Records._guideMission._missionId = goals[goals.FindIndex(static row => row._rewardItemType == paid) + 1]._id;
        });

        game.Press(Bar);
        // Four presses are just enough for the way. If the pointer closed the piece after putting
        // it on and opened it anew, the presses would run out and the level would still be 1
        // instead of 2.
        FollowPointer(game, mostPresses: 4);

        Assert.Equal((true, 2), (EquipmentManager.Instance.IsEquip(paid), EquipmentManager.Instance.GetEquipmentLevel(paid)));
    }

    /// <summary>
    /// Runs the pointer of the sign to its very end on an account with many gems, a little gold and
    /// a few tickets. It must use up what costs nothing else, pass by the gems, and finish with a
    /// message instead of stopping without a word.
    /// </summary>
    [Fact]
    public void One_press_on_the_sign_leads_on_without_gems_until_nothing_is_left_to_pay_with()
    {
        const int farStage = 17, ringTicket = 144, petTicket = 148, attackBoost = 2, rich = 100_000;
        // Twenty weapon tickets and one each for rings and pets must all be gone at the end. The
        // gems are far more than the rest, so a single summon paid with them would show up below.
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.User._createTime = call.Now.AddDays(-1);
            call.OpenWayTo(farStage);
            call.ClearStages(1);
            call.ClearStages(2);
            call.Purse.Gain(Gems, rich);
            call.Purse.Gain(Gold, 1_000);
            call.Purse.Set(WeaponTicket, 20);
            call.Purse.Set(ringTicket, 1);
            call.Purse.Set(petTicket, 1);
        });
        game.EnterStage(farStage - 1, strength: 0);
        game.WaitForMain();
        game.Wait(2);
        var power = PartyManager.Instance.GetCurrentPartyBattleStat();

        // The tab of the rings is marked as new, though it is still empty.
        Assert.DoesNotContain(GrowthAdvice.FindWays().SelectMany(static way => way), static step => step.Contains("Charm", StringComparison.Ordinal));
        game.Press(Sign);

        // The usual 50 presses would cut this long way short. The limit of 1,000 is there to end a
        // pointer that runs in circles, and the toast that is checked next would then be missing.
        FollowPointer(game, mostPresses: 1_000);

        Assert.Contains("That's all for now: your hero earns more by fighting.", game.Toasts);
        Assert.False(game.Shows("7dMission/New") || game.Shows("SpecialMission/New"));
        // Rewards on the way may add gems, so the count may rise but must not fall below what he
        // was given.
        Assert.True(PartyManager.Instance.GetCurrentPartyBattleStat() > power && game.Count(Gems) >= rich);
        // A boost with time left shows that the pointer also took the way over an ad.
        // FollowPointer watches it to the end, without which the boost wouldn't start.
        Assert.True(Global.Instance._adsBuffManager.GetAdsBuffData(attackBoost) is { _buffRemainTimeSeconds: > 0 });
        Assert.Equal((0, 0, 0), (game.Count(WeaponTicket), game.Count(ringTicket), game.Count(petTicket)));
    }

    /// <summary>
    /// A shelf counts as new while it has something that hasn't been taken up. At the end no shelf
    /// of the table may be new, so the pointer can't stop after the first one. It gets 400 presses,
    /// as there are many steps.
    /// </summary>
    [Fact]
    public void The_pointer_goes_on_from_one_shelf_of_relics_to_the_next()
    {
        const int farStage = 17;
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            call.OpenWayTo(farStage);
            call.Purse.Set(RelicDust, 10_000);
        });
        game.EnterStage(farStage - 1, strength: 0);
        game.WaitForMain();
        game.Wait(2);
        game.Press(Sign);

        FollowPointer(game, mostPresses: 400);

        Assert.DoesNotContain(TableManager.Require<DesignRelicGroup>()._data, static shelf => RelicManager.Instance.IsGroupNew(shelf._id));
    }

    /// <summary>A call may leave only after the pointer is back on its button.</summary>
    [Fact]
    public void A_held_pointer_asks_for_no_level_beyond_the_last()
    {
        const int farStage = 17;
        // The six relics of this shelf start at level 8, close enough to their last level that
        // holding reaches it. The dust would pay for far more, so a call too many can't be stopped
        // by an empty purse.
        int[] shelf = [11, 12, 13, 14, 15, 16];
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.OpenWayTo(farStage);
            call.Purse.Set(RelicDust, 1_000_000);
            call.AddRelics(shelf[0], [.. shelf.Select(static _ => 8)]);
        });
        game.EnterStage(farStage - 1, strength: 0);
        game.WaitForMain();
        game.Wait(2);
        game.Press(Sign);

        // Each round holds the pointer for two seconds and then looks for a message box, which is
        // how a refused call would show itself. The loop ends when all six relics are full, so the
        // moments around the last levels are covered as well.
        while (!shelf.All(static id => RelicManager.Instance.GetRelicPercent(id) >= 1))
        {
            game.Hold("TouchPosition", 2);
            Assert.Null(game.Box);
        }
    }

    /// <summary>
    /// Attack, health, defence and number 6 are at 110 or above, critical damage at 5 and mana at
    /// 0. Mana is the lowest, yet it must stay at 0, and attack must keep its 124. The gold has to
    /// lift critical damage from 5 to more than 20.
    /// </summary>
    [Fact]
    public void Gold_goes_to_the_training_that_lags_and_never_to_mana()
    {
        const int mana = 4, criticalDamage = 5;
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            TakeDetours(call);
            call.Purse.Gain(Gold, 10_000);
            // The goal set below is the one for stage 66, which is beyond this hero. So the bar
            // asks for power, and the pointer chooses the training by itself.
            call.AddUpgrades((AttackTraining, 124), (HealthTraining, 110), (DefenceTraining, 110), (criticalDamage, 5), (6, 110));
            call.Missions.Records._guideMission._missionId = ClearGoal(66)._id;
        });
        game.Press(Bar);

        FollowPointer(game, mostPresses: 100);

        var levelOf = UpgradeManager.Instance.GetLevel;
        Assert.Equal((124, 0, true), (levelOf(AttackTraining), levelOf(mana), levelOf(criticalDamage) > 20));
    }

    /// <summary>
    /// The choice of 100 levels at a time outlives the screen, and 2,000 gold can't pay for that
    /// many. The pointer has to lead to a smaller step first, or its button would do nothing. One
    /// row comes from the search for power, the other from the first goal.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_last_trained_a_hundred_levels_at_once_is_led_to_those_that_he_can_pay(bool isTooWeak)
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            TakeDetours(call);
            call.Purse.Gain(Gold, 2_000);
            call.Missions.Records._guideMission._missionId = isTooWeak ? ClearGoal(66)._id : 1;
        });
        game.Press("Menu/Character", "Buttons/Upgrade/100");
        // Closes the screen again, so that the pointer starts from the field and has to find the
        // choice of 100 as the player left it.
        game.CloseAll();
        game.Press(Bar);

        FollowPointer(game, mostPresses: 100);

        Assert.True(UpgradeManager.Instance.GetLevel(AttackTraining) >= 5);
    }

    /// <summary>
    /// Sorts the goals by _order, because the table need not be in the order in which they are
    /// played. Zip with Skip(1) then pairs each goal with its follower, and the pairs whose second
    /// goal is a summon are checked. The id in the message names the goal to correct.
    /// </summary>
    [Fact]
    public void A_goal_asks_for_no_more_summons_than_the_one_before_has_paid()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var goals = TableManager.Require<DesignGuideMission>()._data.OrderBy(static row => row._order).ToList();

        Assert.All(
            goals.Zip(goals.Skip(1)).Where(static pair =>
                pair.Second._criteriaData._type == (int)DesignCriteria.Data.TYPE.GatchaStepUp_Buy_Target),
            static pair => Assert.True(pair.First._rewardItemValue >= pair.Second._criteriaData._value, $"goal {pair.Second._id}"));
    }

    /// <summary>The results offer another summon for all the gems that he has.</summary>
    [Fact]
    public void A_guided_summon_ends_beyond_its_results()
    {
        // Ten tickets pay for the whole summon, so both counts must come out exactly: no tickets
        // left and the gems as before. The popup with the results has to be closed by the pointer,
        // not just left behind.
        using var game = AtFirstSummon(tickets: 10);
        var gems = game.Count(Gems);
        game.Press(Bar);

        FollowPointer(game);

        Assert.Equal((0, gems), (game.Count(WeaponTicket), game.Count(Gems)));
        Assert.False(game.IsOpen<PopupCharacter10GatchaResult>() || game.IsOpen<PopupGuideTutorial>());
    }

    /// <summary>Tickets or materials that the guide has paid are gone, and no mission brings others.</summary>
    [Theory]
    [InlineData(DesignCriteria.Data.TYPE.GatchaStepUp_Buy_Target, 3, true)]
    [InlineData(DesignCriteria.Data.TYPE.GetSoulStone, 0, true)]
    [InlineData(DesignCriteria.Data.TYPE.Relic_LevelUp_Target, 11, false)]
    public void The_pointer_takes_no_gems_unasked(DesignCriteria.Data.TYPE type, int condition, bool asks)
    {
        // Empties the purse of all goods with ids below 1000 but the two kinds of gems. Nothing
        // but gems could then pay for the goal, which is the state in which the pointer has to ask
        // or to go without.
        using var game = new HeadlessGame(prepare: call =>
        {
            TakeDetours(call);
            call.Missions.Records._guideMission._missionId =
                Call.Table<DesignGuideMission>().GetDataFromCriteria((int)type).First(row => row.CheckCondition(condition, 0))._id;
            foreach (var goods in Call.Table<DesignItem>()._data.Where(static item => item._id is not (Gems or PaidGems) and < 1_000))
            {
                call.Purse.Set(goods._id, 0);
            }
        });
        var gems = game.Count(Gems);
        game.Press(Bar);

        // Presses one at a time, because FollowPointer answers an open box with the back key at
        // the start of its next round. The box is what this test waits for, so the loop must stop
        // as soon as it is there.
        for (var presses = 0; presses < 20 && game.IsOpen<PopupGuideTutorial>() && game.Box is null; presses++)
        {
            FollowPointer(game, mostPresses: 1);
        }

        // For the summon and the soul stone a question has to be open, for the relic none. In no
        // row may the window for buying gems be open or the count have dropped.
        Assert.Equal((asks, false, true), (game.Box is not null, game.IsOpen<PopupBuyConfirm>(), game.Count(Gems) >= gems));
        game.CloseAll();
    }

    /// <summary>He has tried a single summon before he followed the pointer.</summary>
    [Fact]
    public void Whoever_has_used_one_of_the_tickets_is_led_to_use_the_others_without_gems()
    {
        // Nine tickets are one short of the ten that a full summon takes, so the pointer has to
        // choose the single one. Any progress is enough, as long as no question came up and no
        // gems went.
        using var game = AtFirstSummon(tickets: 9);
        var gems = game.Count(Gems);
        game.Press(Bar);

        FollowPointer(game);

        Assert.True(GuideGoal.Current!.Progress > 0);
        Assert.Equal((null, gems), (game.Box, game.Count(Gems)));
    }

    /// <summary>With "+" a held pointer presses again and again.</summary>
    [Theory]
    [InlineData("Buy2Button")]
    [InlineData("Buy2Button+")]
    public void Neither_a_held_pointer_nor_a_hasty_one_gets_past_the_question_before_gems(string button)
    {
        // Without tickets the button costs gems, so the question has to come up on each of the
        // three ways to press.
        using var game = new HeadlessGame(prepare: static call => call.Purse.Set(WeaponTicket, 0));
        var gems = game.Count(Gems);
        game.Press("Menu/Shop");

        // A short press, a hold of three seconds and a burst of taps are tried in turn. The last
        // two send more presses after the one that opens the box, and none of these may answer it.
        foreach (var press in (Action<string>[])[game.Press, path => game.Hold(path, seconds: 3), path => game.Hammer(path)])
        {
            game.Open<PopupGuideTutorial>(popup => popup.Lead([$"Prefab_Popup_Shop/GachaRoot/ScrollView/Grid/1/ButtonGrid/{button}"]));
            press("TouchPosition");
            Assert.Equal("This takes 300 gems. Go on?", game.Box);

            // Closing the box means no: the gems stay, and the pointer ends too, or the next press
            // would only open the same question again. This also leaves a clean state for the next
            // round of the loop.
            game.Press("Msg_MsgBox_Two/Close");
            Assert.Equal((null, false, gems), (game.Box, game.IsOpen<PopupGuideTutorial>(), game.Count(Gems)));
        }
    }

    /// <summary>
    /// Twenty tickets are enough for two summons of ten. The first is led by the pointer, the
    /// second is the player's own choice from the results while the pointer still shows the way
    /// out.
    /// </summary>
    [Fact]
    public void Whoever_rather_summons_again_can_while_the_pointer_shows_the_way_out()
    {
        using var game = AtFirstSummon(tickets: 20);
        game.Press(Bar);
        // Stops at the results instead of using FollowPointer, which would press on and close
        // them.
        for (var presses = 0; presses < 9 && !game.IsOpen<PopupCharacter10GatchaResult>(); presses++)
        {
            game.Press("TouchPosition");
            game.Wait(0.6f);
        }

        game.Wait(8);
        Assert.True(game.IsOpen<PopupGuideTutorial>());

        // This presses the button itself and not the pointer. The second ten tickets go, which
        // leaves 0, and the pointer has to give way because the player went elsewhere.
        game.Press("Controls/ButtonGrid/Onemore");
        game.Wait(1);

        Assert.Equal((0, false), (game.Count(WeaponTicket), game.IsOpen<PopupGuideTutorial>()));
    }

    /// <summary>
    /// Follows each way that is advised on a well-stocked account and looks for the toast that says
    /// there is nothing more to do. That toast would mean that a step didn't find its button and
    /// the pointer gave up. The lower limit of 10 keeps the test from passing on an empty list.
    /// </summary>
    [Fact]
    public void Every_way_to_more_power_leads_to_its_button()
    {
        const int fightOnText = 823041, leastWays = 10;
        using var game = new HeadlessGame();
        // The list is taken before the first press. The ways followed in the loop change the
        // account, and a list read along with it would change too.
        var ways = GrowthAdvice.FindWays().ToList();
        Assert.True(ways.Count >= leastWays, string.Join('\n', ways.Select(way => way[^1])));

        foreach (var way in ways)
        {
            game.CloseAll();
            game.Open<PopupGuideTutorial>(popup => popup.Lead(way));
            // A way gets as many presses as it has steps, so that the pointer has no time to go on
            // to the next advice. FollowPointer isn't used here for the same reason.
            for (var presses = 0; presses < way.Count && game.IsOpen<PopupGuideTutorial>(); presses++)
            {
                game.Press("TouchPosition");
                game.Wait(0.6f);
            }

            Assert.False(game.Toasts.Contains(Texts.Get(fightOnText)), string.Join('\n', way));
            // A way may end in an ad. It has to be watched to its end, or it would still cover the
            // game when the next way starts.
            if (AdsIntegration.Instance._isAds)
            {
                game.WatchAd();
            }
        }
    }

    /// <summary>
    /// The upgrades 11, 13, 14 and 15 are set to the levels at which the list moves them behind the
    /// others, so number 16 stands in another place than its number suggests. The pointer has to
    /// find it by what it is and not by its position.
    /// </summary>
    [Fact]
    public void The_way_to_a_growth_finds_it_though_the_list_puts_what_is_at_its_last_level_behind_it()
    {
        const int bossDamage = 16, lastOfTheRoad = 66;
        using var game = new HeadlessGame(prepare: static call =>
        {
            call.AddUpgrades((11, 100), (13, 50), (14, 100), (15, 50));
            call.Missions.Records._guideMission._missionId = ClearGoal(lastOfTheRoad)._id;
        });
        var way = GrowthAdvice.FindWays().First(static way => way[^1].Contains("/UpgradeRoot/", StringComparison.Ordinal));
        game.Open<PopupGuideTutorial>(popup => popup.Lead(way));

        FollowPointer(game);

        Assert.True(UpgradeManager.Instance.GetLevel(bossDamage) > 0);
    }

    /// <summary>
    /// The goal asks for skill damage, number 14, while gold found, number 11, is at 100 and has
    /// moved behind it. The same trap as in the test above, but here the steps come from the
    /// guide's table instead of from GrowthAdvice.
    /// </summary>
    [Fact]
    public void The_guides_power_up_is_found_though_another_has_moved_behind_it()
    {
        const int goldFound = 11, skillDamage = 14;
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            TakeDetours(call);
            call.SetLevel(30);
            call.AddUpgrades((goldFound, 100));
            call.Purse.Gain(PowerUpPoints, 1_000);
            call.Missions.Records._guideMission._missionId = Call.Table<DesignGuideMission>()
                .GetDataFromCriteria((int)DesignCriteria.Data.TYPE.Stat_LevelUp_Target).First(static row => row.CheckCondition(skillDamage, 0))._id;
        });
        game.Press(Bar);

        FollowPointer(game);

        Assert.True(UpgradeManager.Instance.GetLevel(skillDamage) > 0);
    }

    /// <summary>It earns 20 a minute, and a few would not be worth the way.</summary>
    [Theory]
    [InlineData(60, 2)]
    [InlineData(5, 1)]
    public void Whoever_has_spent_the_coins_for_his_town_is_led_to_collect_others(int minutes, int level)
    {
        // The purse has no coins, so they have to come from the town itself. After 60 minutes 60 x
        // 20 = 1,200 are waiting, and the pointer collects them and raises the town to 2. After 5
        // minutes there are 100, and it stays at 1.
        using var game = new HeadlessGame(prepare: call =>
        {
            TakeDetours(call);
            call.SetTown(level: 1, minutesAgo: minutes);
            call.Purse.Set(TownCoin, 0);
            call.Missions.Records._guideMission._missionId =
                Call.Table<DesignGuideMission>().GetDataFromCriteria((int)DesignCriteria.Data.TYPE.TownLevelUp)[0]._id;
        });

        game.Press(Bar);
        FollowPointer(game);

        Assert.Equal(level, TownManager.Instance.GetTown()!._level);
    }

    /// <summary>
    /// The altar takes spare equipment as well, and 50 swords lie ready. The steps must offer the
    /// one candle end and leave the swords alone, since the player may want to merge them.
    /// </summary>
    [Fact]
    public void The_way_to_the_altar_offers_only_what_the_guide_has_paid()
    {
        const int spareSword = 1101;
        using var game = new HeadlessGame(prepare: call =>
        {
            call.Purse.Set(CandleEnd, 1);
            call.Purse.Set(spareSword, 50);
        });
        var mission = TableManager.Require<DesignGuideMission>().GetDataFromCriteria((int)DesignCriteria.Data.TYPE.Altar_LvUpCount).First();
        game.Open<PopupGuideTutorial>(popup => popup.Lead(mission._step));

        FollowPointer(game);

        Assert.Equal((0, 50), (game.Count(CandleEnd), game.Count(spareSword)));
    }

    /// <summary>The highest piece of each slot but the rings has a window of its own.</summary>
    [Theory]
    [InlineData(Slot.Armor)]
    [InlineData(Slot.Accessory)]
    [InlineData(Slot.Charm)]
    public void Whoever_has_only_the_highest_piece_is_led_to_wear_it(Slot slot)
    {
        // Filled inside the callback, which runs while the game is being created, and read again
        // in the last check.
        var highest = 0;
        using var game = new HeadlessGame(prepare: call =>
        {
            call.ReachEgoWeapon(isOpen: false);
            // The list of a slot runs from the lowest to the highest piece, so the last entry is
            // the one wanted. All pieces of the slot are removed first, then the highest is given
            // back, and 0 takes off whatever was worn.
            var pieces = Call.Table<DesignEquipment>().FindSlotList(slot)!.ConvertAll(static row => row._itemId);
            call.RemoveGear(pieces);
            call.Purse.Set(highest = pieces[^1], 1);
            call.WearGear(slot, 0);
        });
        // Single expects exactly one goal for each slot in the table. A second one would throw
        // here and has to be told apart by another condition.
        var goal = TableManager.Require<DesignGuideMission>().GetDataFromCriteria((int)DesignCriteria.Data.TYPE.Equip_Mount_Type_Target)
            .Single(row => row.CheckCondition((int)slot, 0));
        game.Open<PopupGuideTutorial>(popup => popup.Lead(goal._step));

        FollowPointer(game);

        Assert.Equal(highest, EquipmentManager.Instance.GetEquipmentEquipItemId(slot));
    }

    /// <summary>
    /// He wears the piece just below the highest one and has the highest unworn. The way is found
    /// by "UpgradeAll" in its steps, and at its end the worn id must be the highest.
    /// </summary>
    [Fact]
    public void Whoever_has_got_the_highest_weapon_is_led_to_wear_it_for_more_power()
    {
        using var game = new HeadlessGame(prepare: static call =>
        {
            call.ReachEgoWeapon(isOpen: true);
            call.Purse.Set(EgoWeapon, 1);
            call.WearGear(Slot.Weapon, EgoWeapon - 1);
        });

        FollowWay(game, "UpgradeAll");

        Assert.Equal(EgoWeapon, EquipmentManager.Instance.GetEquipmentEquipItemId(Slot.Weapon));
    }

    /// <summary>
    /// The account has no guild, but the goal is a fight of the league, which needs one. The steps
    /// have to take him into a guild first and then on to the fight, all in one go.
    /// </summary>
    [Fact]
    public void A_player_without_a_guild_is_led_into_one_and_on_to_the_goal()
    {
        using var game = new HeadlessGame();
        var content = TableManager.Require<DesignGuideContents>()._data.Single(row => row.type == DesignGuideContents.Data.Type.Play_GuildBattle);
        game.Open<PopupGuideTutorial>(popup => popup.Lead(content.step));

        FollowPointer(game);

        game.Until(() => game.Battle?._designWorld._worldMapType == DesignWorld.Data.WorldMapType.GuildBattle, "the league fight begins");
    }

    /// <summary>
    /// Leaving a guild brings a wait before he can join another. The guide offers a detour of the
    /// guild at first, tells him about the wait when he follows it, and then offers none until the
    /// next day.
    /// </summary>
    [Fact]
    public void Whoever_has_to_wait_for_a_new_guild_is_told_once_and_led_on_without_it()
    {
        using var game = new HeadlessGame(prepare: static call =>
        {
            TakeDetours(call);
            foreach (var row in Call.Table<DesignGuideContents>()._data.Where(IsOfGuild))
            {
                // This is written after TakeDetours, which deals with the detours as a whole. With
                // these entries the guide offers a detour of the guild again, as the check before
                // the first press shows.
                call.Account.Set(GuideContentsManager.FirstSave + row.id, "-1", call.Now);
            }

            call.Missions.Records._guideMission._missionId = ClearGoal(66)._id;
            call.JoinGuild();
        });
        game.Succeed(WebConnector.Add<WWWLeaveGuild>());
        Assert.True(IsOfGuild(GuideContentsManager.Instance.GetGuideContents()!));

        game.Press(Bar);
        FollowPointer(game);
        Assert.Null(GuideContentsManager.Instance.GetGuideContents());

        // The clock of the game is moved by a day instead of waiting. The detour must come back
        // then, so it was put off and not dropped.
        game.Now += TimeSpan.FromDays(1);
        Assert.True(IsOfGuild(GuideContentsManager.Instance.GetGuideContents()!));

        static bool IsOfGuild(DesignGuideContents.Data row) =>
            row.type is DesignGuideContents.Data.Type.Open_ZodiacSign or DesignGuideContents.Data.Type.Play_GuildBattle;
    }

    /// <summary>
    /// At 23:55 the league is closed for its count, so the last step can't lead into a fight. The
    /// pointer has to close with the reason as the latest toast, and the window before the fight
    /// must be closed too.
    /// </summary>
    [Fact]
    public void The_way_to_the_league_ends_around_midnight_with_the_reason()
    {
        using var game = new HeadlessGame();
        game.Now = game.Now.Date.AddHours(23).AddMinutes(55);
        var content = TableManager.Require<DesignGuideContents>()._data.Single(row => row.type == DesignGuideContents.Data.Type.Play_GuildBattle);
        game.Open<PopupGuideTutorial>(popup => popup.Lead(content.step));

        FollowPointer(game);

        Assert.Contains("results are being counted", game.Toasts[^1]);
        Assert.False(game.IsOpen<PopupGuideTutorial>() || game.IsOpen<PopupStageInfo_SkillSelect>());
    }

    /// <summary>
    /// Starts at the goal that follows stage 3 and goes through three goals in a row. Each must
    /// show its text in the bar, be reached by following the pointer, and make room for the next.
    /// </summary>
    [Fact]
    public void A_new_player_is_led_to_a_second_hero_and_to_his_first_choice()
    {
        const int Fern = 2;
        using var game = new HeadlessGame(SampleAccount.New, call => call.Missions.Records._guideMission._missionId =
            Call.Table<DesignGuideMission>().GetNext(ClearGoal(3)._id)!._id);
        foreach (var goal in (string[])["Look at your heroes", "Call Fern", "Fight with another hero"])
        {
            Assert.Equal(goal, game.Text($"{Bar}/Label_MissionName"));
            game.Press(Bar);
            FollowPointer(game);
            game.CloseAll();
            // The first press in this round starts the pointer, this second one takes the reward
            // of the reached goal and brings up the next. Without it the label would still show
            // the old text in the next round.
            game.Press(Bar);
            game.CloseAll();
        }

        Assert.Equal(Fern, PartyManager.Instance.GetCurrentPartyBattleCharacter()!._designId);
        Assert.NotEqual("Fight with another hero", GuideGoal.Current!.Text);
    }

    /// <summary>Fern's keepsakes are there, but nobody has asked for her.</summary>
    [Fact]
    public void Whoever_has_met_another_hero_than_the_guide_expects_is_led_to_him()
    {
        const int Moth = 5;
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.Missions.Records._guideMission._missionId = Call.Table<DesignGuideMission>().GetNext(ClearGoal(3)._id)!._id;
            // Ten keepsakes of Moth let the test call him without the guide.
            call.Purse.Set(HeroRules.KeepsakeOf(Moth), 10);
        });
        HeroGrowth.Summon(Moth);
        game.Settle();
        game.CloseAll();
        PopupHeroes.Visit(Moth);
        game.Settle();
        game.CloseAll();
        // One press takes the reward for the visit to the heroes. The goal to call Fern is passed
        // over with it, because he has called somebody already, so the label goes straight to the
        // third goal.
        game.Press(Bar);
        game.CloseAll();
        Assert.Equal("Fight with another hero", game.Text($"{Bar}/Label_MissionName"));

        game.Press(Bar);
        FollowPointer(game);

        Assert.Equal(Moth, PartyManager.Instance.GetCurrentPartyBattleCharacter()!._designId);
    }

    /// <summary>
    /// The second goal is to use a skill. The pointer's first press uses it, which reaches the
    /// goal, and its next press turns on Auto, so that the player learns the switch right after.
    /// </summary>
    [Fact]
    public void The_second_guide_mission_is_met_by_a_press_on_the_skill_and_then_shows_auto()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.Missions.Records._guideMission._missionId = 2);
        game.Fights = true;
        // A skill needs somebody to hit. Pressed before a living target is there, it would do
        // nothing and the goal would stay open.
        game.Until(() => game.Battle!.User?.HasLivingTarget == true, "the hero strikes");
        game.Press(Bar);

        game.Press("TouchPosition");
        Assert.True(GuideMissionManager.Instance.GetGuideMission().CheckRewardOpen());

        game.Press("TouchPosition");
        Assert.True(game.Shows("Skill/Auto/On"));
    }

    /// <summary>
    /// Auto is on before the pointer starts, so the skill goes off without a press. While the field
    /// is quiet the pointer has to stay; once the goal is reached by itself it must close within a
    /// second.
    /// </summary>
    [Fact]
    public void The_pointer_leaves_a_skill_that_the_hero_uses_by_himself()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.Missions.Records._guideMission._missionId = 2);
        game.Press("Skill/Auto");
        game.Press(Bar);
        game.Wait(1);
        Assert.True(game.IsOpen<PopupGuideTutorial>());

        game.Fights = true;
        game.Until(() => GuideGoal.Current!.IsReached, "the hero uses a skill");
        game.Wait(1);

        Assert.False(game.IsOpen<PopupGuideTutorial>());
    }

    /// <summary>The second one turns the page, and chooses the sixth set. The third takes out the only skill.</summary>
    [Theory]
    [InlineData("SlotFilter/Page/Grid/2/Button")]
    [InlineData("SlotFilter/SlotChange")]
    [InlineData("Menu/Skill", "SkillEquipt/Places/1")]
    public void Whoever_has_an_empty_skill_set_is_led_back_to_his_skills(params string[] buttons)
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.Missions.Records._guideMission._missionId = 2);
        game.Fights = true;
        // The skills are emptied while the fight goes on. The buttons are pressed in order, as
        // params takes one or two of them from the row.
        game.Press(buttons);
        game.CloseAll();
        game.Until(() => game.Battle!.User?.HasLivingTarget == true, "the hero strikes");
        game.Press(Bar);

        FollowPointer(game);

        game.Until(() => GuideGoal.Current!.IsReached, "he uses a skill");
        // The pointer has to close the skills behind it, since the hero can't be seen using one
        // while the screen is open.
        Assert.False(game.IsOpen<PopupSkill>());
    }

    /// <summary>
    /// Three skills are known and none is equipped. The first places must be filled in the order of
    /// their levels: 1002 with 3, 1006 with 2, then 1001, and the rest stays 0. Eight presses are
    /// the most that it may take.
    /// </summary>
    [Fact]
    public void An_emptied_skill_bar_is_filled_with_all_skills_at_once()
    {
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            call.Missions.Records._guideMission._missionId = 2;
            call.SetSkill(1002, level: 3);
            call.SetSkill(1006, level: 2);
            call.EquipSkills(1, 0, 0, 0, 0, 0);
        });
        game.Press(Bar);

        FollowPointer(game, mostPresses: 8);

        Assert.Equal([1002, 1006, 1001, 0, 0], SkillManager.Instance.GetSkillEquip(DesignCharacterSkill.Data.Category.Active, 1)!._skillIds.Take(5));
    }

    /// <summary>The goal expects the first places to be filled. The skill that it names comes first if it is the most grown one, else second.</summary>
    [Theory]
    [InlineData(2, 3)]
    [InlineData(2, 1)]
    [InlineData(5, 3)]
    public void Whoever_has_taken_out_his_skills_is_led_to_equip_as_many_as_the_guide_asks_for(int skills, int level)
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            TakeDetours(call);
            // The first call gives him the skills and the second takes them out of the set, so he
            // knows them all but has none equipped.
            call.EquipSkills(1, 1001, 1002, 1006, 1007, 1008);
            call.EquipSkills(1, 0, 0, 0, 0, 0);
            call.SetSkill(1002, level);
            call.Missions.Records._guideMission._missionId = Call.Table<DesignGuideMission>()
                .GetDataFromCriteria((int)DesignCriteria.Data.TYPE.Skill_Amount).Single(row => row._criteriaData._value == skills)._id;
        });

        // Into the screen once, and then a place and a skill for it
        game.Press("TopMenu/Mail", "AllGet/AllGet");
        game.CloseAll();
        game.Press(Bar);
        // For two skills this allows 1 + 2 x 2 = 5 presses, for five 1 + 2 x 5 = 11. A pointer
        // that went out and in again between two places would run out of them before the goal is
        // reached.
        FollowPointer(game, mostPresses: 1 + (2 * skills));

        Assert.True(GuideGoal.Current!.IsReached);
    }

    /// <summary>He has learned passive skills in place of the one that the guide expects, and raised others.</summary>
    [Theory]
    [InlineData(DesignCriteria.Data.TYPE.Skill_Amount, 4)]
    [InlineData(DesignCriteria.Data.TYPE.Skill_FameUp_Count_Target, 3)]
    [InlineData(DesignCriteria.Data.TYPE.Skill_Count, 4)]
    public void Whoever_has_grown_other_skills_than_the_guide_expects_is_led_to_those_that_count(DesignCriteria.Data.TYPE type, int skills)
    {
        const int bookOfTheSeventh = 5007;
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            TakeDetours(call);
            call.EquipSkills(1, 1001, 1002, 1006);
            call.SetSkill(1001, level: 10, fame: 1);
            call.SetSkill(1002, level: 10);
            call.SetSkill(1006, level: 10, fame: 1);
            call.Purse.Gain(bookOfTheSeventh, 1);
            var goals = Call.Table<DesignGuideMission>();
            var goal = goals.GetDataFromCriteria((int)type).First(row => row._criteriaData._value == skills);
            // He gets just the essence that the goal before pays, found by the highest _order
            // below this one. A pointer that spent it on a skill that doesn't count would leave
            // too little for the goal.
            call.Purse.Set(SkillEssence, goals._data.Last(row => row._order < goal._order)._rewardItemValue);
            call.Missions.Records._guideMission._missionId = goal._id;
        });

        // A second visit is allowed, since the first may end with a step that only prepares the
        // goal. The loop ends early when the goal is reached.
        for (var visits = 0; visits < 2 && !GuideGoal.Current!.IsReached; visits++)
        {
            game.Press(Bar);
            FollowPointer(game);
            game.CloseAll();
        }

        Assert.True(GuideGoal.Current!.IsReached);
    }

    /// <summary>
    /// The first press leads to the training button, and the hold then repeats on it. A million
    /// gold would pay for far more levels, so it must be the goal that stops the hold.
    /// </summary>
    [Fact]
    public void Holding_the_pointer_trains_up_to_the_goal_and_no_further()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.Purse.Gain(Gold, 1_000_000));
        game.Press(Bar);
        game.Press("TouchPosition");
        game.Wait(1);

        game.Hold("TouchPosition", seconds: 4);

        Assert.Equal(GuideGoal.Current!.Target, UpgradeManager.Instance.GetLevel(AttackTraining));
    }

    /// <summary>After the first one the pointer shows the way out, after the other it closes.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(10)]
    public void Who_keeps_tapping_goes_on_training_beyond_the_goal(int goal)
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.Purse.Gain(Gold, 1_000_000);
            TakeDetours(call);
            // He starts two levels below the goal: at 3 for goal 5 and at 8 for goal 10. The
            // hammering must bring him to 8 and 13, three levels past the goal, so taps aren't
            // lost when the pointer moves away or closes.
            call.AddUpgrades((AttackTraining, goal - 2));
            call.Missions.Records._guideMission._missionId = Call.Table<DesignGuideMission>()
                .GetDataFromCriteria((int)DesignCriteria.Data.TYPE.Stat_LevelUp_Target)
                .First(row => row.CheckCondition(AttackTraining, 0) && row._criteriaData._value == goal)._id;
        });
        game.Press(Bar);
        game.Press("TouchPosition");

        game.Hammer("TouchPosition");

        Assert.Equal(goal + 3, UpgradeManager.Instance.GetLevel(AttackTraining));
    }

    /// <summary>A result, or the mail, is there to be read.</summary>
    [Theory]
    [InlineData("TopMenu/Mail", "Mail", false)]
    [InlineData("Menu/Character", "Character", true)]
    public void The_pointer_shades_a_screen_but_no_window_that_it_leads_to_close(string button, string screen, bool isShaded)
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Press(button);
        // A single step to the close button is enough to see how the pointer draws itself there.
        // The frame is expected in both rows, the shade only over the character screen.
        game.Open<PopupGuideTutorial>(popup => popup.Lead([$"Prefab_Popup_{screen}/Close"]));
        game.Wait(1);
        Assert.Equal((true, isShaded), (game.Shows("Prefab_TutorialCircle/Frame"), game.Shows("Prefab_TutorialCircle/Shade")));
    }

    /// <summary>
    /// Each sample opens a screen with the pointer on it, and the hint must keep clear of that
    /// screen's title. The tip is part of the hint but may be hidden, in which case its area
    /// doesn't count.
    /// </summary>
    [Theory]
    [InlineData("Training", "Character/Title")]
    [InlineData("Forge", "EquipmentUpgradeAll/BGRoot/Title")]
    [InlineData("Skill", "Skill_ActiveDetailInfo/BGRoot/Title")]
    [InlineData("Outfit", "Collection_LegendDetailInfo/BGRoot/Title")]
    public void The_hint_covers_no_title(string sample, string title)
    {
        using var game = Sample.Matching($"GuideTutorial-{sample}$").Single().Play("english");
        var hint = game.Find("GuideTutorial/Hint");
        var parts = new[] { hint, hint.Require("Tip") }.Where(static part => part.ActiveInHierarchy);

        // Two areas that don't touch have an intersection of height 0. This is checked for the
        // hint and the tip apart, because the tip may reach beyond the hint.
        Assert.All(parts, part => Assert.Equal(0, AreaOf(part).Intersect(AreaOf(game.Find(title))).Height));
    }

    /// <summary>
    /// At the way out the tip must speak of closing the window. A text left over from the step
    /// before would explain something that is already done.
    /// </summary>
    [Fact]
    public void The_hint_beside_the_way_out_no_longer_explains_what_came_before()
    {
        using var game = Sample.Matching("GuideTutorial-WayOut$").Single().Play("english");

        Assert.Equal("Done here! Close the window to go on.", game.Text("Hint/Tip/Label"));
    }

    /// <summary>
    /// The count sits on the edge of the button and partly outside it. If the intersection of frame
    /// and count equals the count, the count lies wholly within the frame.
    /// </summary>
    [Fact]
    public void The_frame_holds_the_count_on_the_edge_of_an_entry_button()
    {
        using var game = Sample.Matching("GuideTutorial-Entry$").Single().Play("english");

        var (frame, count) = (AreaOf(game.Find("Prefab_TutorialCircle/Frame")), AreaOf(game.Find("StartBtn/On/Cost")));

        Assert.Equal(count, frame.Intersect(count));
    }

    /// <summary>
    /// He reaches the goal while the training screen covers the bar, so he couldn't see it change.
    /// The notice has to show the same text as the goal.
    /// </summary>
    [Fact]
    public void A_goal_that_is_reached_behind_a_screen_is_announced()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.Purse.Gain(Gold, 1_000_000));
        game.Press(Bar);

        FollowPointer(game);

        Assert.Equal(GuideGoal.Current!.Text, game.Text("Prefab_GuideQuickNotice/Root/Title"));
    }

    /// <summary>
    /// Runs the same five steps twice. The first visit collects the mail, so in the second the
    /// pointer has to pass the mailbox and begin with the skills. The tips show which step came
    /// first.
    /// </summary>
    [Fact]
    public void The_pointer_goes_to_the_mailbox_only_while_there_is_mail()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var steps = TableManager.Require<DesignGuideMission>()._data.First(row => row._step.Exists(step => step.Contains("Mail[")))._step;
        var tips = new List<string>();

        for (var visit = 0; visit < 2; visit++)
        {
            game.Open<PopupGuideTutorial>(popup => popup.Lead(steps[..5]));
            tips.Add(game.Text("Hint/Tip/Label"));
            FollowPointer(game);
            game.Back();
        }

        Assert.Equal(["Team levels send power-up points by mail.", "Only equipped skills are used. Tap a slot, then the skill."], tips);
    }

    /// <summary>
    /// The rows are floors of several worlds. The pointer has to go through the entry of the right
    /// world and begin its next fight.
    /// </summary>
    [Theory]
    [InlineData(FestivalTowerFloor)]
    [InlineData(30301)]
    [InlineData(3201)]
    [InlineData(15101)]
    [InlineData(16103)]
    [InlineData(20205)]
    [InlineData(21201)]
    public void The_way_to_a_floor_leads_into_the_next_fight_of_its_world(int floor)
    {
        // A floor's id is its world times 100 plus the number of the floor. For 20205 the world is
        // 202, and the way is opened up to 20201, its first floor. The division by 100 in the last
        // check relies on the same rule.
        using var game = new HeadlessGame(prepare: call => call.OpenWayTo(Call.Table<DesignStage>().Require(floor)._worldId * 100 + 1));
        game.Open<PopupGuideTutorial>(popup => popup.Lead(ClearGoal(floor)._step));

        FollowPointer(game);

        game.Until(() => game.Battle?._designWorld._id == floor / 100, "the fight begins");
    }

    /// <summary>
    /// Kills and uses of a skill add up while the hero fights, so there is nothing to buy. For
    /// kills the bar shows no "Go" and the pointer has nowhere to lead; for skills it leads to
    /// Auto. The 10,000 gold must be untouched in both rows.
    /// </summary>
    [Theory]
    [InlineData(DesignCriteria.Data.TYPE.Monster_Kill, false)]
    [InlineData(DesignCriteria.Data.TYPE.Skill_Use, true)]
    public void A_goal_that_takes_time_leads_to_no_purchase_but_to_the_switch_that_it_waits_for(DesignCriteria.Data.TYPE type, bool hasSwitch)
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.Purse.Gain(Gold, 10_000);
            TakeDetours(call);
            call.Missions.Records._guideMission._missionId = Call.Table<DesignGuideMission>().GetDataFromCriteria((int)type)[^1]._id;
        });
        var gold = game.Count(Gold);
        Assert.Equal(hasSwitch, game.Shows($"{Bar}/Go"));
        game.Press(Bar);

        FollowPointer(game);
        game.Wait(2);

        Assert.Equal((hasSwitch, true), (game.Shows("Skill/Auto/On"), game.Shows($"{Bar}/Fighting")));
        Assert.Equal(gold, game.Count(Gold));
    }

    /// <summary>
    /// Four weapons could be merged, which the goal asks for, until he locks the piece. Then the
    /// goal can't be met without undoing his choice, so it has to open its reward. The check before
    /// the lock shows that it wasn't open anyway.
    /// </summary>
    [Fact]
    public void Whoever_has_locked_his_weapon_is_not_held_up_where_the_guide_would_merge_it()
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.Missions.Records._guideMission._missionId =
                Call.Table<DesignGuideMission>().GetDataFromCriteria((int)DesignCriteria.Data.TYPE.Equip_GradeUp_Target).First()._id;
            call.Purse.Gain(FirstWeapon, 4);
        });
        var record = GuideMissionManager.Instance.GetGuideMission();
        Assert.False(record.CheckRewardOpen());

        game.Press("Menu/Equipment", "ItemCardPosition/101", "GradeLockBtn");

        game.Until(record.CheckRewardOpen, "the guide goes on");
    }

    /// <summary>
    /// The altar can't rise any further, so a goal that counts its levels would never be met. It
    /// has to count as done.
    /// </summary>
    [Fact]
    public void An_altar_at_its_top_level_does_not_hold_up_the_guide()
    {
        using var game = new HeadlessGame(prepare: call => call.Missions.Records._guideMission._missionId =
            Call.Table<DesignGuideMission>().GetDataFromCriteria((int)DesignCriteria.Data.TYPE.Altar_LvUpCount).First()._id);
        var record = GuideMissionManager.Instance.GetGuideMission();
        Assert.False(record.CheckRewardOpen());

        AltarManager.Instance.Get()._exp = TableManager.Require<DesignAltar>().MaxLevelExp;
        // The experience was set directly in the data, without a call that would tell the guide.
        // It has to be asked to look at its goal again.
        GuideMissionManager.UpdateGuideBar();

        Assert.True(record.CheckRewardOpen());
    }

    /// <summary>
    /// Marks 1 to 4 are at their top level, and mark 5 is at 3 with nothing to raise it. What is
    /// left is mark 6: with none of its items the goal opens, with 2 in the purse he can still make
    /// progress and it stays.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(2, false)]
    public void Marks_that_only_monsters_elsewhere_carry_do_not_hold_up_the_guide(int found, bool isThrough)
    {
        const int LastFound = 5;
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            var marks = Call.Table<DesignKeepMark>();
            call.SetLevel(50);
            call.Missions.Records._guideMission._missionId =
                Call.Table<DesignGuideMission>().GetDataFromCriteria((int)DesignCriteria.Data.TYPE.KeepMark_LevelUp)[^1]._id;
            call.Account.Get<GetKeepMarkAck>()._list =
                [.. Enumerable.Range(1, LastFound).Select(id => new KeepMark { _designId = id, _level = id < LastFound ? marks.Require(id).maxLevel : 3 })];
            call.Purse.Gain(marks.Require(LastFound + 1).needItem, found);
        });

        Assert.Equal(isThrough, GuideMissionManager.Instance.GetGuideMission().CheckRewardOpen());
    }

    /// <summary>The pointer to more power feeds them too.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(7, true)]
    public void Whoever_has_given_all_food_to_his_pets_before_the_guide_asks_for_it_is_not_held_up(int level, bool isThrough)
    {
        // Pets at level 1 have room to grow, so the goal stays. At level 7 the food that it
        // expects has been used already, and the goal counts as met without another feeding.
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.SetPets(level);
            call.Missions.Records._guideMission._missionId =
                Call.Table<DesignGuideMission>().GetDataFromCriteria((int)DesignCriteria.Data.TYPE.Pet_Lvup)[0]._id;
        });

        Assert.Equal(isThrough, GuideMissionManager.Instance.GetGuideMission().CheckRewardOpen());
    }

    /// <summary>The goal before pays twice what is asked for.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(8, true)]
    public void Whoever_has_raised_his_traits_far_beyond_the_guides_goal_is_not_held_up(int level, bool isThrough)
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            var goal = Call.Table<DesignGuideMission>()
                .GetDataFromCriteria((int)DesignCriteria.Data.TYPE.Item_Use).First(row => row.CheckCondition(ItemIds.TraitPoints, 0));
            call.Missions.Records._guideMission._missionId = goal._id;
            call.ClearStages(worldId: 1);
            // He gets twice the points that the goal wants him to spend, in both rows alike. So
            // the purse would let him go on, and it is the level of his traits that decides.
            call.Purse.Gain(ItemIds.TraitPoints, 2 * goal._criteriaData._value);
            // For level 0 the filter drops all rows and leaves an empty list, as for a player who
            // has raised nothing. For level 8 each trait of the table is in it at that level.
            call.Account.Get<GetCharacteristicAck>()._list = [.. Call.Table<DesignCharacteristic>()._data
                .Where(_ => level > 0).Select(row => new CharacteristicData { _designId = row.id, _level = level })];
        });

        Assert.Equal(isThrough, GuideMissionManager.Instance.GetGuideMission().CheckRewardOpen());
    }

    /// <summary>
    /// The goal asks for skill damage, while 30 levels went into gold found. At team level 100 he
    /// can still expect more points and the goal stays; at 160 it is through. The upgrades are the
    /// same in both rows.
    /// </summary>
    [Theory]
    [InlineData(100, false)]
    [InlineData(160, true)]
    public void Whoever_has_the_last_points_in_other_power_ups_is_not_held_up(int teamLevel, bool isThrough)
    {
        const int GoldFound = 11, SkillDamage = 14;
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.SetLevel(teamLevel);
            call.AddUpgrades((GoldFound, 30));
            call.Missions.Records._guideMission._missionId = Call.Table<DesignGuideMission>()
                .GetDataFromCriteria((int)DesignCriteria.Data.TYPE.Stat_LevelUp_Target).First(static row => row.CheckCondition(SkillDamage, 0))._id;
        });

        Assert.Equal(isThrough, GuideMissionManager.Instance.GetGuideMission().CheckRewardOpen());
    }

    /// <summary>Its goals count what is spent or raised, whatever it is for, and lead to one of many.</summary>
    [Theory]
    [InlineData(DesignCriteria.Data.TYPE.Item_Use, ItemIds.MasteryPoints)]
    [InlineData(DesignCriteria.Data.TYPE.Item_Use, ItemIds.TraitPoints)]
    [InlineData(DesignCriteria.Data.TYPE.Pattern_LvUpCount, 0)]
    public void Where_the_guides_own_choice_is_full_grown_it_leads_to_another(DesignCriteria.Data.TYPE type, int condition)
    {
        const int TopLevel = 10;
        using var game = new HeadlessGame(prepare: call =>
        {
            TakeDetours(call);
            // A condition of 0 takes the first goal of the type, whatever it is for. The other
            // rows need it to tell the mastery points from the trait points, as both are goals of
            // type Item_Use.
            call.Missions.Records._guideMission._missionId =
                Call.Table<DesignGuideMission>().GetDataFromCriteria((int)type).First(row => condition == 0 || row.CheckCondition(condition, 0))._id;
            // Mastery 101, trait 1 and pattern 101 are at the top, and these are what the steps
            // would name. Pattern 201 at level 0 and the other masteries and traits are still
            // free, so the pointer must turn to one of them.
            call.SetMasteries(TopLevel, 101);
            call.Account.Get<GetCharacteristicAck>()._list = [new() { _designId = 1, _level = TopLevel }];
            call.SetPatterns((101, TopLevel), (201, 0));
        });

        game.Press(Bar);
        FollowPointer(game);

        Assert.True(GuideGoal.Current!.IsReached);
    }

    /// <summary>
    /// All pets of the table are owned at level 15, so a summon can add nothing to them. The guide
    /// must still count the summon itself, or the detour would stay open for good.
    /// </summary>
    [Fact]
    public void A_summon_that_brings_only_full_grown_pets_is_enough_for_the_guide()
    {
        const int PetOffer = 801;
        using var game = new HeadlessGame(prepare: call =>
        {
            TakeDetours(call);
            // Written after TakeDetours, so that the detour to the pet summon is the one that the
            // bar shows. The first check confirms this by its text, before the summon is made.
            call.Account.Set(GuideContentsManager.FirstSave + Detour().id, "-1", call.Now);
            call.Missions.Records._guideMission._missionId = ClearGoal(66)._id;
            call.Account.Get<GetPetAck>()._datas = [.. Call.Table<DesignPet>()._data.Select(row => new Pet { _designId = row.id, _level = 15 })];
        });
        Assert.Equal((Texts.Get(Detour().name), false), (GuideGoal.Current!.Text, GuideGoal.Current.IsReached));

        // Sends the summon straight as a request, because the way to the shop isn't what is tested
        // here.
        game.Succeed(WebConnector.Add<WWWGachaCharacter>(), req => req._gachaIdx = PetOffer);

        Assert.True(GuideGoal.Current!.IsReached);

        static DesignGuideContents.Data Detour() =>
            Call.Table<DesignGuideContents>()._data.Single(row => row.type == DesignGuideContents.Data.Type.Gatcha_pet);
    }

    /// <summary>
    /// Finds the goal that asks to clear this stage. Single throws if there is none or more than
    /// one, so it can be used just for stages that have one goal. It is called while an account is
    /// prepared as well as in the running game.
    /// </summary>
    private static DesignGuideMission.Data ClearGoal(int stageId) => Call.Table<DesignGuideMission>()
        .GetDataFromCriteria((int)DesignCriteria.Data.TYPE.StageClear_Target).Single(row => row.CheckCondition(stageId, 0));

    /// <summary>The guide asks a newcomer to summon weapons.</summary>
    private static HeadlessGame AtFirstSummon(int tickets) => new(SampleAccount.New, call =>
    {
        // Comes before the goal is set, so that no detour takes its place in the bar. The tests
        // with 9, 10 and 20 tickets differ in that number alone.
        TakeDetours(call);
        call.Purse.Set(WeaponTicket, tickets);
        call.Missions.Records._guideMission._missionId =
            Call.Table<DesignGuideMission>().GetDataFromCriteria((int)DesignCriteria.Data.TYPE.GatchaStepUp_Buy_Target)[0]._id;
    });

    /// <summary>
    /// Converts the rectangle of a node into the frame, so that nodes under different parents can
    /// be compared. The node needs a UIWidget, or Require fails.
    /// </summary>
    private static Rect AreaOf(Node node) => node.ToFrame(node.Require<UIWidget>().LocalRect);

    /// <summary>The first way to more power that leads over such a button.</summary>
    private static void FollowWay(HeadlessGame game, string button)
    {
        // Clears the screen first, so that the way starts from the field. FindWays is asked anew
        // at each call, which lets a test follow the same button several times while the account
        // grows. First throws if no step has the button, so a missing way fails at this point.
        game.CloseAll();
        game.Open<PopupGuideTutorial>(popup => popup.Lead(
            GrowthAdvice.FindWays().First(way => way.Exists(step => step.Contains(button, StringComparison.Ordinal)))));
        FollowPointer(game);
    }

    /// <summary>
    /// Stands in for a player who does what the pointer says. It ends when the popup is closed or
    /// after mostPresses rounds without an error, so a test has to check the result itself. A small
    /// number measures how direct a way is; a large one keeps an endless way from hanging the test.
    /// </summary>
    internal static void FollowPointer(HeadlessGame game, int mostPresses = 50)
    {
        for (var presses = 0; presses < mostPresses && game.IsOpen<PopupGuideTutorial>(); presses++)
        {
            // Answers a question with the back key, which agrees to nothing. A way that needs a
            // yes therefore doesn't go on, and a test that wants to see the box must stop before
            // the next round.
            if (game.Box is not null)
            {
                game.Back();
            }

            // At the end of its way it may be about to close.
            if (game.Driver.Find("TouchPosition") is { } pointer && game.TryReach(pointer))
            {
                // A round without a reachable pointer presses nothing but still counts, so waiting
                // for a screen uses up presses as well.
                game.Press(pointer);
            }

            // The press may have started an ad, which covers the game. It is watched here, before
            // the wait, so that the pointer can go on in the next round.
            if (AdsIntegration.Instance._isAds)
            {
                game.WatchAd();
            }

            // Gives the screen time to open and the pointer time to move to its next button. A
            // shorter wait could press the old place again.
            game.Wait(0.6f);
        }
    }
}
