/*
 * Checks what happens when the player picks another hero: in an ordinary stage the change takes
 * effect in the running battle, in a tower it waits for the next stage, and a refusal by the
 * server leaves the old hero in place. Each test starts a headless game with its own sample
 * account, calls PartyManager.ChooseHero and lets game.Settle carry the request through before it
 * looks at the battle. The last test compares instead how much growth and relics add to attack.
 */
namespace Brimoth.Game.Tests;

/// <summary>The choice of the hero who fights.</summary>
public sealed class PartyTests
{
    private const int Wick = 1;
    private const int Fern = 2;
    private const int Bramble = 6;

    [Fact]
    public void The_chosen_hero_goes_on_where_the_other_stood()
    {
        using var game = SampleBattle.Start(FirstStage, strength: 5, prepare: OwnAll);
        var battle = game.Battle!;
        game.Until(() => battle._battleVictoryChecker._remainMonsterKill < battle._designStage._victoryKill, "a monster falls");
        // Health is set to half so that the test can tell a share carried over from a refill to
        // full.
        battle.User!._hp = battle.User._hpMax / 2;
        var (left, power) = (battle._battleVictoryChecker._remainMonsterKill, PartyManager.Instance.GetCurrentPartyBattleStat());
        var expected = PartyManager.Instance.GetBattleStat(Hero(Bramble));
        // Fighting stops before the change, because another kill or hit would alter the numbers
        // compared below.
        game.Fights = false;

        PartyManager.Instance.ChooseHero(Hero(Bramble));
        game.Settle();

        Assert.Equal((Bramble, Bramble), (battle.User!._character._designId, battle.User._designCharacter._id));
        // The share of health is carried over, not the amount, as the two heroes may have
        // different maximums.
        Assert.InRange(battle.User._hp / battle.User._hpMax, 0.5, 0.55);
        Assert.Equal((battle, left), (game.Battle, battle._battleVictoryChecker._remainMonsterKill));
        // Without this check the next two would also pass if the power had not changed at all.
        Assert.NotEqual(power, expected);
        Assert.Equal(expected, PartyManager.Instance.GetCurrentPartyBattleStat());
        Assert.Equal(expected, game.OnServer(call => call.Account.Notes._power));

        // A new login builds the battle from the server's records, which shows that the choice was
        // stored there.
        game.LogInAgain();
        Assert.Equal(Bramble, game.Battle!.User!._character._designId);
    }

    /// <summary>The outfit shows Fern, whoever wears it.</summary>
    [Fact]
    public void Two_heroes_who_look_the_same_strike_each_in_his_own_way()
    {
        const int leaves = 2;
        using var game = SampleBattle.Start(FirstStage, prepare: static call =>
        {
            OwnAll(call);
            call.Account.Get<GetLegendAck>()._legendList.Add(new() { _legendId = leaves, _level = 1 });
        });
        game.Fights = false;

        game.Succeed(WebConnector.Add<WWWEquipLegend>(), req => req._legendEquipId = leaves);
        AssertOwnAttack(Wick);
        PartyManager.Instance.ChooseHero(Hero(Fern));
        game.Settle();
        AssertOwnAttack(Fern);

        PartyManager.Instance.ChooseHero(Hero(Wick));
        game.Settle();
        game.Succeed(WebConnector.Add<WWWEquipLegend>(), req => req._legendEquipId = leaves);
        AssertOwnAttack(Wick);

        // Expects exactly one normal attack, and it must be the first skill of the hero who
        // fights, not of the one the outfit shows.
        void AssertOwnAttack(int hero)
        {
            var unit = game.Battle!.User!;
            var attack = Assert.Single(unit._skillCondition.FindUseSkill(DesignSkill.Data.ActiveTiming.Normal));
            Assert.Equal((hero, Hero(hero).GetSkill(0)), (unit._character._designId, attack._designSkill));
        }
    }

    [Fact]
    public void A_fight_in_a_tower_ends_with_the_hero_who_began_it()
    {
        using var game = SampleBattle.Start(TowerStage, prepare: OwnAll);
        game.Fights = false;
        PartyManager.Instance.ChooseHero(Hero(Fern));
        game.Settle();
        // The battle keeps Wick, and Fern is only noted in WaitingHero.
        Assert.Equal((Wick, Fern), (game.Battle!.User!._character._designId, PartyManager.Instance.WaitingHero?._designId));
        Assert.True(PartyManager.Instance.IsFighting(Hero(Wick)));

        // Choosing the hero who already fights takes the waiting choice back.
        PartyManager.Instance.ChooseHero(Hero(Wick));
        Assert.Null(PartyManager.Instance.WaitingHero);

        PartyManager.Instance.ChooseHero(Hero(Bramble));
        // Entering another stage puts the waiting hero into the fight and clears WaitingHero.
        game.EnterStage(FirstStage);
        Assert.Equal((Bramble, null), (game.Battle!.User!._character._designId, PartyManager.Instance.WaitingHero));
    }

    [Fact]
    public void A_refused_choice_changes_nothing()
    {
        using var game = new HeadlessGame(SampleAccount.New, OwnAll);
        // Fern is removed only on the server. The game still lists her, so the choice is sent and
        // then refused.
        game.Change(static call => call.Account.Get<GetCharactersAck>()._chars.RemoveAll(static hero => hero._designId == Fern));
        PartyManager.Instance.ChooseHero(Hero(Fern));
        game.Settle();
        Assert.NotNull(game.Box);
        Assert.Equal(Wick, game.Battle!.User!._character._designId);

        game.CloseAll();
        // After a refusal, the next valid choice must go through.
        PartyManager.Instance.ChooseHero(Hero(Bramble));
        game.Settle();
        Assert.Equal(Bramble, game.Battle!.User!._character._designId);
    }

    /// <summary>So that a change of heroes costs nothing dear.</summary>
    [Fact]
    public void All_levels_and_grades_together_are_worth_about_as_much_as_all_relics()
    {
        const int attackTraining = 1, lastTraining = 200;
        using var game = new HeadlessGame(SampleAccount.New, static call => call.Account.Get<GetUpgradeAck>()._data.Add(
            new() { _designId = attackTraining, _slot = 1, _level = lastTraining }));
        var hero = Hero(Wick);
        var plain = hero.GetAttack();
        var grown = hero.Copy();
        // The grade is raised first, because LevelCap is asked about this copy as it stands.
        grown._grade = TableManager.Require<DesignCharacterUpgrade>().GetMax(hero.GetDesignCharacter()!._upgradeType);
        grown._level = HeroRules.LevelCap(grown);
        // Measured before the relics are set, so their bonus is not in it. The relics' gain is
        // then taken on the ungrown hero against the same plain value.
        var gain = grown.GetAttack() / plain;

        var relics = TableManager.Require<DesignRelic>()._data;
        RelicManager.Instance.SetRelicList(relics.ConvertAll(static row => new Relic { _relicId = row._id, _level = row.LastLevel }), true);
        // Asks for the bonuses to be worked out again now that the relics are set.
        Global.Instance._isCalcContentsFunction = true;
        // Both gains are factors. If growth gave 4.5 and relics 5, the quotient would be 0.9 and
        // pass; 4 against 5 gives 0.8 and fails.
        Assert.InRange(gain / (hero.GetAttack() / plain), 0.85, 1.15);
    }

    private static void OwnAll(GameServer.Call call)
    {
        // Heroes the account already has are skipped, so none is added twice.
        foreach (var row in HeroRules.Heroes.Where(row => !call.HasHero(row._id)))
        {
            call.AddHero(row._id);
        }
    }

    private static Character Hero(int id) => Global.Instance._inventory.FindCharacter(id)!;
}
