namespace Brimoth.Game.Tests;

public sealed class BossModeTests
{
    [Fact]
    public void The_bars_of_a_boss_empty_in_turn_and_a_heal_brings_one_back()
    {
        using var game = SampleBattle.Start(BossStage);
        var (battle, boss) = (game.Battle!, game.Battle!.GetEnemyList()[0]);
        battle.User!.Enabled = boss.Enabled = false;
        var bar = boss._hpMax / battle._designStage._damageProgressbar;
        var graph = game.Find("BossHP/Graph").Require<UISlider>();
        var firstColor = graph.Foreground!.Color;

        Hit(game, boss, 1.25 * bar);
        Assert.Equal(0.75, graph.Value, 0.01);
        Assert.NotEqual(firstColor, graph.Foreground.Color);
        Assert.Equal($"{(int)(boss._hp / boss._hpMax * 100)}%", game.Text("PercentLabel"));
        Assert.Equal(boss.GetDefence(null) + (1.25 * bar), battle.GetBossScore(), 6);

        boss.HPHeal(0.75 * bar, null);
        Assert.Equal(0.5, graph.Value, 0.01);
        Assert.Equal(firstColor, graph.Foreground.Color);

        Hit(game, boss, boss._hp - (0.5 * bar));
        Assert.Equal(Util.GetColor(0, 0, 0), graph.Node.Require<UISprite>("NextHP").Color);
        Hit(game, boss, 100 * bar);
        Assert.Equal(0, graph.Value);
    }

    [Fact]
    public void The_last_boss_shows_all_his_tricks_as_his_health_falls()
    {
        using var game = SampleBattle.Start(LastStage);
        var (hero, boss) = (game.Battle!.User!, (BattleObjectHero)game.Battle.GetEnemyList()[0]);
        hero.Enabled = false;
        for (var share = 0.95; share > 0; share -= 0.05)
        {
            hero.MakeImmortal();
            boss._hp = share * boss._hpMax;
            game.Wait(1);
        }

        Assert.Equal(boss._character.GetSkillList(isUser: false, designWorld: null).Select(skill => skill._id).Order(),
            boss._skillCondition.UsedSkills.Select(skill => skill._id).Order());
    }

    [Fact]
    public void Who_cannot_be_wounded_has_no_trick_that_waits_for_a_wound()
    {
        BuiltContent.RegisterTables();
        var tricks =
            from stage in TableManager.Require<DesignStage>()._data
            where stage._bossCharacterId > 0 && !DuelWatch.IsDuel(stage)
            from id in TableManager.Require<DesignCharacter>().Require(stage._bossCharacterId)._skill
            select TableManager.Require<DesignSkill>().Require(id);
        Assert.DoesNotContain(tricks, trick => trick._condition == DesignSkill.Data.Condition.HP_Rate_Less);
    }

    [Fact]
    public void A_scarecrow_keeps_its_hit_points_and_each_bar_holds_four_times_the_last()
    {
        using var arena = new SkillArena(ScarecrowStage);
        Hit(arena.Game, arena.Enemy, 20000);
        Assert.Equal((SkillArena.FullHP, 20000), (arena.Enemy._hp, arena.Battle.GetBossScore()));
        Assert.Equal(0.25, arena.Game.Find("MaxDeal/Graph").Require<UISlider>().Value, 0.001);
    }

    [Fact]
    public void The_endless_graph_draws_three_bars_of_a_hit_that_scores_in_full()
    {
        using var arena = new SkillArena(GuildBossStage);
        var bar = Math.Truncate(arena.Battle._designStage._damageProgressbar);
        Hit(arena.Game, arena.Enemy, 0.5 * bar);
        Hit(arena.Game, arena.Enemy, 10.25 * bar);
        Assert.Equal(0.5, arena.Game.Find("BossHP/Graph").Require<UISlider>().Value, 0.001);
        Assert.Equal((10.75 * bar) + (2 * arena.Enemy.GetDefence(null)), arena.Battle.GetBossScore(), 3);
    }

    [Theory]
    [InlineData(MaskedScarecrowStage, true)]
    [InlineData(LeagueStage, false)]
    public void The_power_applies_to_the_sum_for_the_custom_scarecrow_and_to_each_hit_in_the_league(int stageId, bool ofSum)
    {
        using var arena = new SkillArena(stageId);
        var rule = BossScore.Of(arena.Battle._designWorld);
        Hit(arena.Game, arena.Enemy, 100);
        Hit(arena.Game, arena.Enemy, 300);
        Assert.NotEqual(1, rule.Power);
        Assert.Equal(ofSum ? rule.Points(400) : rule.Points(100) + rule.Points(300), arena.Battle.GetBossScore(), 6);
    }

    private static void Hit(HeadlessGame game, BattleObjectBase boss, double damage)
    {
        boss.TakePlainHit(damage);
        game.Wait(0.9f);
    }
}
