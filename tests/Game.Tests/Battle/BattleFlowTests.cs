using System.Numerics;
using BattlePlay = Brimoth.BattleData.BattlePlay;

namespace Brimoth.Game.Tests;

/// <summary>How a battle begins, what deaths mean, and how it ends.</summary>
public sealed class BattleFlowTests
{
    private const int StoryStage = 10;

    [Fact]
    public void A_new_hero_wins_the_first_stage_without_a_press_and_is_paid()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var gold = game.Count(Gold);
        game.Fights = true;
        game.Until(() => StageManager.Instance.IsClear(1, 1), "the stage is cleared", seconds: 60);
        game.LogInAgain();

        Assert.True(StageManager.Instance.IsClear(1, 1));
        Assert.Equal(1, game.Network.Count<WWWBattleStage>());
        Assert.InRange(game.Count(Gold) - gold, 20 * 3, 30 * 3);
    }

    [Fact]
    public void The_same_seed_gives_the_same_fight()
    {
        Assert.Equal(Fight(seed: 7), Fight(seed: 7));
        Assert.NotEqual(Fight(seed: 7), Fight(seed: 8));

        static List<(Vector3, double)> Fight(int seed)
        {
            using var game = SampleBattle.Start(2, seed: seed);
            game.Wait(20);
            return [.. game.Battle!._userList.Concat(game.Battle.GetEnemyList()).Select(unit => (unit.Position, unit._hp))];
        }
    }

    [Fact]
    public void A_story_comes_once_and_the_fight_waits_for_it_and_for_its_banner()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.EnterStage(StoryStage);
        game.Press("Skip");
        game.Until(() => game.Shows("Prefab_Fx_BattleStart_ConquestStart"));
        Assert.Equal((BattlePlay.Pause, Vector3.Zero), (game.Battle!._battlePlay, game.Battle.Node.Position));
        game.Until(() => game.Battle.IsPlaying && !game.IsOpen<PopupLock>());

        game.EnterStage(StoryStage);
        Assert.False(game.Shows("Skip"));
    }

    [Theory]
    [InlineData(1, false, "ConquestStart")]
    [InlineData(1, true, null)]
    [InlineData(FieldBossStage, false, "FieldBossStart")]
    [InlineData(TowerStage, false, "VictoryTimeKill")]
    [InlineData(AdventureStage, false, "VictoryTimeKill")]
    [InlineData(AdventureStage + 1, false, "BossBattle")]
    [InlineData(DungeonStage, false, null)]
    [InlineData(FirstWave, false, null)]
    public void The_banner_fits_world_and_goal(int stageId, bool isFarming, string? expected)
    {
        BuiltContent.RegisterTables();
        var stage = TableManager.Require<DesignStage>().Require(stageId);
        Assert.Equal(expected, BattleBanner.StartEffect(stage, stage.GetDesignWorld()!, isFarming)?.Split('_')[^1]);
    }

    [Theory]
    [InlineData(1, BattlePlay.Pause, false)]
    [InlineData(TowerStage, BattlePlay.End, false)]
    [InlineData(AdventureStage, BattlePlay.End, false)]
    [InlineData(LeagueStage, BattlePlay.End, true)]
    [InlineData(FirstWave, BattlePlay.Play, false)]
    public void The_heros_death_ends_the_battle_as_its_world_says(int stageId, BattlePlay state, bool isWin)
    {
        using var game = SampleBattle.Start(stageId);
        game.Battle!.User!.Kill();
        Assert.Equal((state, isWin), (game.Battle._battlePlay, game.Battle._result));
    }

    /// <summary>Thorns answer a deadly blow too.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(BossStage)]
    [InlineData(TowerStage)]
    public void A_hero_who_falls_with_the_last_enemy_has_won(int stageId)
    {
        using var game = SampleBattle.Start(stageId);
        var (battle, checker) = (game.Battle!, game.Battle!._battleVictoryChecker);
        for (var frame = 0; frame < 10000 && checker._remainMonsterKill > 1; frame++)
        {
            battle.GetEnemyList().Take(checker._remainMonsterKill - 1).ToList().ForEach(static enemy => enemy.Kill());
            game.Step();
        }

        game.Until(() => battle.GetEnemyList().Length > 0, "the last enemy is there");
        battle.GetEnemyList()[0].Kill();
        battle.User!.Kill();
        Assert.True(battle._result);
    }

    [Fact]
    public void Time_that_runs_out_loses_and_the_next_try_counts_anew()
    {
        using var game = SampleBattle.Start(1);
        var battle = game.Battle!;
        battle.GetEnemyList()[0].Kill();
        Freeze(battle.User!);
        game.Until(() => !battle.IsPlaying, seconds: 81);
        Assert.Equal((false, 80, 0), (battle._result, battle.GetRemainTime(), game.Network.Count<WWWBattleStage>()));

        battle.ResetVictoryChecker();
        Assert.Equal(("20", "80.0s"), (game.Text("RemainMonster/RemainCountLabel"), game.Text("RemainTime/RemainTimeLabel")));
    }

    [Fact]
    public void A_hero_who_falls_after_the_win_does_not_lose_it_and_rises_to_farm_the_stage()
    {
        using var game = SampleBattle.Start(1);
        var battle = game.Battle!;
        battle.GameEndPrev(isWin: true);
        battle.User!.Kill();
        battle.UserSummon(isContinueHPMP: true);
        Assert.Equal((true, null), (battle._result, battle.User));

        game.Settle();
        battle.ResetVictoryChecker();
        Assert.Equal(1, battle.User!.HPRatio);
        Assert.False(game.Shows("UI/RemainTime") || game.Shows("UI/RemainMonster"));
    }

    [Fact]
    public void The_boss_of_a_towers_floor_has_his_bar_at_the_top()
    {
        using var game = SampleBattle.Start(20105);
        game.Step();
        Assert.Equal("100%", game.Text("FieldBossHP/RemainCountLabel"));
    }

    [Fact]
    public void A_hero_cheers_after_a_win_until_the_fight_goes_on()
    {
        using var game = SampleBattle.Start(1);
        var (battle, hero) = (game.Battle!, game.Battle!.User!);
        hero.MakeImmortal();
        battle.GameEndPrev(isWin: true);
        game.Until(() => hero.GetCurrentAnimation() == UnitAnimation.Victory, seconds: 1.5f);
        battle.Resume();
        for (var frame = 0; frame < 200; frame++)
        {
            game.Step();
            Assert.NotEqual(UnitAnimation.Victory, hero.GetCurrentAnimation());
        }
    }

    [Fact]
    public void The_result_of_a_defeat_leaves_time_to_see_the_tomb()
    {
        using var game = SampleBattle.Start(1);
        game.Battle!.User!.Kill();
        game.Wait(0.7f);
        Assert.False(game.IsOpen<PopupBattleConquestResult_Fail>());
        game.Popup<PopupBattleConquestResult_Fail>(seconds: 0.3f);
    }

    [Fact]
    public void A_field_boss_heals_when_the_hero_falls_and_takes_the_field_with_him_when_he_dies()
    {
        using var game = SampleBattle.Start(FieldBossStage);
        var battle = game.Battle!;
        var boss = battle.GetEnemyList().OfType<BattleObjectHero>().Single(enemy => enemy._isBoss);
        boss._hp = 1;
        battle.User!.Kill();
        Assert.Equal(1, boss.HPRatio);

        battle.ResetVictoryChecker();
        boss.Kill();
        game.Step(2);
        Assert.Equal((0, 0.5f), (battle.GetEnemyList().Length, Time.Scale));
        Assert.Equal((UnitAnimation.Death, true), (boss.GetCurrentAnimation(), boss.Look.Require("CharacterRes/Body").ActiveInHierarchy));
        game.Until(() => StageManager.Instance.IsClear(1, FieldBossStage));
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void A_beaten_field_boss_lets_the_crowd_go_first_and_pays_and_locks_nothing_when_he_falls_again()
    {
        using var game = StartWhereBossIsBeaten();
        var battle = game.Battle!;
        battle.User!.MakeImmortal();
        game.Wait(3);
        Assert.NotEmpty(battle.GetEnemyList());
        Assert.DoesNotContain(battle.GetEnemyList(), enemy => enemy._isBoss);

        game.Until(() => battle.GetEnemyList().Any(enemy => enemy._isBoss), seconds: 95);
        var boss = battle.GetEnemyList().Single(enemy => enemy._isBoss);
        Assert.InRange(Math.Abs(boss.Position.X - battle.User!.Position.X), 0, Projection.Width / 2);

        boss.Kill();
        game.Step(2);
        Assert.False(game.IsOpen<PopupLock>());
        game.Wait(100);
        Assert.NotEmpty(battle.GetEnemyList());
        Assert.DoesNotContain(battle.GetEnemyList(), enemy => enemy._isBoss);
        Assert.Equal((0, false), (game.Network.Count<WWWBattleStageBoss>(), game.IsOpen<PopupLock>()));
    }

    [Fact]
    public void A_boss_who_returns_has_landed_before_anybody_strikes()
    {
        using var game = StartWhereBossIsBeaten();
        var battle = game.Battle!;
        battle.User!.MakeImmortal();
        game.Until(() => battle.GetEnemyList().Any(enemy => enemy._isBoss), "he comes", seconds: 95);
        var boss = battle.GetEnemyList().OfType<BattleObjectHero>().Single(enemy => enemy._isBoss);
        Assert.Equal(0, boss._characterResBase.Node.Position.Y);
        Assert.Equal((boss._hpMax, boss.Position.X < battle.User!.Position.X), (boss._hp, boss.GetFlipX()));
        game.Until(() => boss.GetCurrentAnimation() == UnitAnimation.Attack, "he strikes");
    }

    [Fact]
    public void A_beaten_field_boss_who_knocks_the_hero_out_leaves_and_comes_back_later()
    {
        using var game = StartWhereBossIsBeaten();
        var battle = game.Battle!;
        battle.User!.MakeImmortal();
        game.Until(() => battle.GetEnemyList().Any(enemy => enemy._isBoss), "he comes", seconds: 95);
        battle.User!.Kill();
        game.Until(() => battle.User is not null, "the hero rises", seconds: 15);
        battle.User!.MakeImmortal();
        Assert.DoesNotContain(battle.GetEnemyList(), enemy => enemy._isBoss);
        game.Until(() => battle.GetEnemyList().Any(enemy => enemy._isBoss), "he comes again", seconds: 95);
    }

    [Fact]
    public void The_fight_begins_when_the_title_has_lifted()
    {
        using var game = new HeadlessGame(new HarnessOptions { Account = SampleAccount.New, Prepare = call => call.OpenWayTo(FieldBossStage) });
        game.App.Input.IsCovered = true;
        game.EnterStage(FieldBossStage);
        game.Wait(5);
        Assert.False(game.Battle!.HasBegun || game.Shows("Prefab_Fx_BattleStart_FieldBossStart"));

        game.App.Input.IsCovered = false;
        game.Step(2);
        Assert.True(game.Shows("Prefab_Fx_BattleStart_FieldBossStart"));
        game.Until(() => game.Battle.IsPlaying);
    }

    [Theory]
    [InlineData(false, "Win to open the way")]
    [InlineData(true, "Back for another round")]
    public void A_boss_who_was_beaten_before_no_longer_bars_the_way(bool isWon, string hint)
    {
        const int towerBossStage = TowerStage + 4;
        using var game = new HeadlessGame(new HarnessOptions
        {
            Account = SampleAccount.New,
            Prepare = call => call.OpenWayTo(towerBossStage, isWon),
        });
        game.EnterStage(towerBossStage);
        game.Until(() => game.Shows("Prefab_Fx_BattleStart_FieldBossStart"));
        Assert.Equal(hint, game.Text("Prefab_Fx_BattleStart_FieldBossStart/WinTxt/Hint"));
    }

    [Theory]
    [InlineData(FieldBossStage)]
    [InlineData(1)]
    public void Who_comes_back_to_a_field_boss_is_greeted_after_his_entrance_or_where_he_goes_before_that(int stage)
    {
        using var game = new HeadlessGame(new HarnessOptions
        {
            Account = SampleAccount.New,
            Prepare = static call => call.OpenWayTo(FieldBossStage),
            KeepsNotices = true,
        });
        StageManager.Instance.SetLastPlayStage(FieldBossStage);
        game.LogInAgain(TimeSpan.FromHours(2));
        Assert.False(game.Battle!.HasBegun || game.IsOpen<PopupOfflineReward>());
        if (stage != FieldBossStage)
        {
            game.EnterStage(stage);
        }

        game.Until(() => game.IsOpen<PopupOfflineReward>(), "he is greeted", seconds: 10);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(FieldBossStage)]
    public void A_refused_clear_is_told_and_the_stage_can_be_won_again(int stageId)
    {
        using var game = SampleBattle.Start(stageId);
        var battle = game.Battle!;
        game.Network.Refuse<WWWBattleStage>();
        game.Network.Refuse<WWWBattleStageBoss>();
        battle.GetEnemyList().FirstOrDefault(enemy => enemy._isBoss)?.Kill();
        battle.GameEndPrev(isWin: true);
        game.Until(() => game.Box is not null);
        game.Press("Msg_MsgBox_One/Close");
        Assert.True(battle.IsPlaying && !battle._fieldBossKill && !battle.IsFarming);
        Assert.Equal(stageId == FieldBossStage ? 1 : 0, battle.GetEnemyList().Count(enemy => enemy._isBoss));
    }

    [Fact]
    public void No_more_monsters_live_than_the_goal_still_needs()
    {
        using var game = SampleBattle.Start(TowerStage);
        var (battle, checker) = (game.Battle!, game.Battle!._battleVictoryChecker);
        Freeze(battle.User!);
        game.Wait(6);
        Assert.Equal(20, battle.GetEnemyList().Length);

        battle.GetEnemyList().Take(18).ToList().ForEach(enemy => enemy.Kill());
        game.Wait(6);
        Assert.Equal((2, 2), (checker._remainMonsterKill, battle.GetEnemyList().Length));
    }

    [Fact]
    public void A_change_of_look_keeps_the_heros_vitals_and_his_companions()
    {
        using var game = SampleBattle.Start(WorldBossStage);
        var battle = game.Battle!;
        var party = battle._userList.Length;
        (battle.User!._hp, battle.User._mp) = (17, 5);
        battle.UserSummon(isContinueHPMP: true);
        Assert.Equal((17, 5, party), (battle.User._hp, battle.User._mp, battle._userList.Length));
        Assert.Same(battle.User, battle._userList[0]);
    }

    [Fact]
    public void Pets_stay_when_their_order_changes_and_leave_when_taken_off()
    {
        using var game = SampleBattle.Start(1);
        var battle = game.Battle!;
        battle.Arm();
        var before = Pets();
        var loadout = EquipManager.Instance.GetLastEquip(Equip.eType.Pet)._equips;
        (loadout[0], loadout[3]) = (loadout[3], 0);
        battle.PetSummon();

        Assert.Equal(before[1..], Pets());
        Assert.Equal(0, before[3]._petSummonData!._summonIndex);

        List<BattleObjectHero> Pets() =>
            battle.Node.AllBelow<BattleObjectHero>().FindAll(unit => unit is { _petSummonData: not null, _isDeath: false });
    }

    [Fact]
    public void A_pet_behind_the_heros_head_steps_aside()
    {
        using var game = SampleBattle.Start(1);
        var battle = game.Battle!;
        battle.Arm();
        var hero = battle.User!;
        hero.Enabled = false;
        Assert.All(battle.Pets, pet => pet.Node.Position = hero.Position + new Vector3(10, 30, 0));
        game.Wait(2);

        Assert.All(battle.Pets, pet => Assert.True(Math.Abs(pet.Position.X - hero.Position.X) > 40));
    }

    [Fact]
    public void The_stick_steers_the_hero_up_to_the_wall_and_the_view_follows_to_the_pictures_edge()
    {
        using var game = SampleBattle.Start(1);
        var battle = game.Battle!;
        battle.User!.MakeImmortal();
        game.Wait(1);
        game.App.Input.Push(new InputEvent(InputKind.Down, Position: new Vector2(360, 600)));
        game.Step();
        game.App.Input.Push(new InputEvent(InputKind.Move, Position: new Vector2(700, 600)));
        game.Wait(6);
        Assert.InRange(battle.User!.Position.X, 560, 600);
        Assert.Equal(-360, game.Find("BattleZone").Position.X, tolerance: 1);

        game.App.Input.Push(new InputEvent(InputKind.Up, Position: new Vector2(700, 600)));
        game.Step(2);
        Assert.False(battle._battleDPad!.IsUsing());
    }

    [Fact]
    public void The_arrow_keys_steer_the_hero_while_no_screen_is_open()
    {
        using var game = SampleBattle.Start(1);
        game.App.Input.Push(new InputEvent(InputKind.KeyDown, Key: Key.Right));
        game.Step(2);
        Assert.True(game.Battle!._battleDPad!.IsUsing());

        game.Open<PopupMail>();
        Assert.False(game.Battle._battleDPad.IsUsing());
    }

    [Fact]
    public void A_fight_that_nobody_attends_is_entered_anew_after_an_hour()
    {
        using var game = SampleBattle.Start(1, strength: 5, prepare: call => call.ClearStages(1, upTo: 1));
        var battle = game.Battle!;
        Freeze(battle.User!);
        StepMinutes(59);
        game.Driver.Press(Key.None);
        StepMinutes(4);
        Assert.False(game.Shows("MoveSay"));

        StepMinutes(1);
        game.Until(() => game.Battle is { IsPlaying: true } next && next != battle, seconds: 10);

        void StepMinutes(int minutes)
        {
            for (var second = 0; second < minutes * 60; second++)
            {
                game.App.Step(1);
            }
        }
    }

    private static HeadlessGame StartWhereBossIsBeaten() => SampleBattle.Start(FieldBossStage, prepare: call =>
    {
        call.ClearStages(1, upTo: FieldBossStage);
        call.Stages.TakeFirstReward(Call.Table<DesignStage>().Require(FieldBossStage), call.Now);
    });

    private static void Freeze(BattleObjectHero hero)
    {
        hero.MakeImmortal();
        hero.Enabled = false;
    }
}
