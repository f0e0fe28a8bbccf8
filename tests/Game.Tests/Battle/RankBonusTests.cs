/*
 * Measures the bonuses by repeating hits or casts in an arena whose account has cleared the
 * promotion stages up to a given rank. Each bonus is tried at its rank and one below, where it
 * must be absent. Losses supplies the damage taken per hit, and the labels on the screen must
 * agree with it; the cool time is tested through a SkillCaster with a single card.
 */
namespace Brimoth.Game.Tests;

/// <summary>Dodge, block and the skipped cool time, as the promotion ranks grant them.</summary>
public sealed class RankBonusTests
{
    private const int DodgeRank = 2;
    private const int BlockRank = 3;
    private const int SkipRank = 4;
    private const int PlainSkill = 1009;
    private const int TopSkill = 1011;

    /// <summary>
    /// Dodging is a matter of chance, so 30 to 90 of 1000 hits are accepted, which is 3 to 9 %. One
    /// rank below, not a single hit may miss.
    /// </summary>
    [Theory]
    [InlineData(DodgeRank - 1, 0, 0)]
    [InlineData(DodgeRank, 30, 90)]
    public void A_share_of_the_hits_is_dodged(int rank, int least, int most)
    {
        using var arena = ArenaAt(rank);

        Assert.InRange(Losses(arena, damage: 500, hits: 1000).Count(loss => loss == 0), least, most);
        Assert.Equal(most > 0, arena.Game.Shows("Prefab_EvadeLabel"));
    }

    /// <summary>
    /// A blocked hit keeps three tenths: 90 x 0.3 = 27. At 110 it is above the limit and counts in
    /// full.
    /// </summary>
    [Theory]
    [InlineData(BlockRank - 1, 90, 90)]
    [InlineData(BlockRank, 90, 27)]
    [InlineData(BlockRank, 110, 110)]
    public void Hits_below_a_hundredth_of_the_health_are_blocked(int rank, double damage, double loss)
    {
        using var arena = ArenaAt(rank);

        // The largest of ten losses is taken because a dodge, which the lower rank has already
        // granted, would show as 0.
        Assert.Equal(loss, Losses(arena, damage, hits: 10).Max(), precision: 6);
        Assert.Equal(loss < damage, arena.Game.Shows("Prefab_DefenseLabel"));
    }

    [Fact]
    public void Blocked_blows_of_one_moment_share_a_word()
    {
        using var arena = ArenaAt(BlockRank);

        Losses(arena, damage: 90, hits: 10);

        Assert.Single(arena.Battle.Node.Require("UI/DamageRoot").Children, label => label is { ActiveSelf: true, Name: "Prefab_DefenseLabel" });
    }

    [Theory]
    [InlineData(SkipRank - 1, TopSkill, 0)]
    [InlineData(SkipRank, PlainSkill, 0)]
    [InlineData(SkipRank, TopSkill, 1)]
    public void A_top_skill_may_skip_its_cool_time_but_not_twice_in_ten_seconds(int rank, int skillId, int skips)
    {
        using var arena = ArenaAt(rank, skillId);
        var card = arena.Game.Find("Holder0/Card/0").Require<SkillCard>();
        var caster = new SkillCaster(arena.Battle, [card]);
        arena.Hero.MakeImmortal();
        var skipped = 0;

        // Only the card's clocks run; for the caster no time passes.
        for (var cast = 0; cast < 100; cast++)
        {
            // The card's own cool time is wiped and the common one waited out, so each of the
            // hundred casts starts ready.
            card.SetCoolTimeBackUp(0);
            arena.Game.Until(() => !card.IsCoolTimeAndGlobalCoolTime());
            arena.Battle.ResetVictoryChecker();
            Assert.Null(caster.TryCast(card));
            // A card that is ready right after its cast has skipped its cool time. As the caster's
            // clock stands still, the ten seconds never pass, and one skip is the most that can
            // come.
            skipped += card.IsCoolTime() ? 0 : 1;
        }

        Assert.Equal(skips, skipped);
    }

    private static SkillArena ArenaAt(int rank, int skillId = PlainSkill) => new(prepare: call =>
    {
        call.ClearStages(PromotionWorld, upTo: rank);
        call.EquipSkills(slot: 1, skillId);
    });

    private static List<double> Losses(SkillArena arena, double damage, int hits) => [.. Enumerable.Range(0, hits).Select(_ =>
    {
        // Full health before each hit keeps the losses independent and the hero alive.
        arena.Hero._hp = SkillArena.FullHP;
        arena.Hero.TakePlainHit(damage);
        return SkillArena.FullHP - arena.Hero._hp;
    })];
}
