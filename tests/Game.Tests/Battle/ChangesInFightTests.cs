namespace Brimoth.Game.Tests;

/// <summary>Whatever the player changes while a fight runs counts in it as it will in the next one.</summary>
public sealed class ChangesInFightTests
{
    private const int Wick = 1;
    private const int Fern = 2;

    // Legends: an outfit that shows Fern and one that shows Mabel, a core that brings health and one that raises all skills
    private const int Leaves = 2;
    private const int Embers = 3;
    private const int FrostCore = 22;
    private const int StormCore = 23;

    private const int PassivePreset = SkillEquip.PASSIVE_SLOT_INDEX + 1;
    private const int FirstPassive = 2001;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_running_fight_is_like_a_new_one(int seed)
    {
        using var game = new HeadlessGame(SampleAccount.Advanced, Prepare);
        (string Name, Action Do)[] changes =
        [
            ("Fern", () => Choose(Fern)),
            ("Wick", () => Choose(Wick)),
            ("leaves", () => Wear(Leaves)),
            ("embers", () => Wear(Embers)),
            ("frost core", () => Wear(FrostCore)),
            ("storm core", () => Wear(StormCore)),
            ("passives", () => game.Succeed(WebConnector.Add<WWWEquipSkill>(), req => req._skillEquipList =
                [new() { _slot = PassivePreset, _skillIds = [FirstPassive + 2, FirstPassive, 0, 0, 0] }])),
            ("mastery", () => game.Succeed(WebConnector.Add<WWWLevelUpMastery>(), req => req._mastery = new() { _designId = 101 })),
            ("pets", () => EquipManager.Instance.Choose(Equip.eType.Pet, 2)),
            ("other pets", () => EquipManager.Instance.Choose(Equip.eType.Pet, 1)),
        ];
        new Random(seed).Shuffle(changes);
        foreach (var (name, change) in changes)
        {
            change();
            game.Settle();
            game.CloseAll();
            var running = Describe(game.Battle!);
            game.EnterStage(game.Battle!._designStage._id, strength: 0);
            game.Fights = false;
            game.Settle();
            Assert.Equal($"{name}: {Describe(game.Battle!)}", $"{name}: {running}");
        }

        void Choose(int hero) => PartyManager.Instance.ChooseHero(Global.Instance._inventory.FindCharacter(hero)!);
        void Wear(int legend) => game.Succeed(WebConnector.Add<WWWEquipLegend>(), req => req._legendEquipId = legend);
    }

    private static void Prepare(Call call)
    {
        foreach (var hero in new[] { Wick, Fern }.Where(hero => !call.HasHero(hero)))
        {
            call.AddHero(hero);
        }

        var legends = call.Account.Get<GetLegendAck>();
        legends._legendList.RemoveAll(static legend => legend._legendId is Leaves or Embers or FrostCore or StormCore);
        legends._legendEquipId.Clear();
        Array.ForEach([Leaves, Embers, FrostCore, StormCore], legend => call.AddLegend(legend));
        call.EquipSkills(PassivePreset, FirstPassive, FirstPassive + 1, FirstPassive + 2);
    }

    private static string Describe(BattleData battle)
    {
        var hero = battle.User!;
        var stats = $"{hero._character._designId} as {hero._designCharacter._id}, health {hero._hpMax:G6}, mana {hero._mpMax:G6}, "
            + $"attack {hero.GetAttack(target: null):G6} at {hero.GetAttackDistance()} every {hero._skillCondition.GetAttackSpeed():G4} s";
        var skills = hero._skillCondition.Skills.Select(static skill => $"skill {skill._designSkill._id} of level {skill._contentsSkillLevel}");
        var pets = battle.Pets.Select(static pet => pet._petSummonData!)
            .Select(static pet => $"pet {pet._designPet.id} of level {pet._petLevel} at {pet._summonIndex}").Order();
        return string.Join("\n", [stats, .. skills, .. pets]);
    }
}
