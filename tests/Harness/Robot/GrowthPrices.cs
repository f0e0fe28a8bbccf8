using FunctionType = Brimoth.DesignContentsFunction.Data.FunctionType;
using PowerUp = Brimoth.DesignUpgrade.Data.Type;

namespace Brimoth.Harness;

/// <summary>
/// What the next step of each kind of growth costs and gains: the server's own rules take it on a copy of the account that has plenty of
/// all that a day brings. Steps that can't be taken yet are left out.
/// </summary>
/// <param name="income">What a day brings, by item.</param>
internal sealed class GrowthPrices(HeadlessGame game, IReadOnlyDictionary<int, double> income)
{
    private const long Plenty = 1_000_000_000_000_000;
    private const int MostSkills = 1000;

    /// <summary>What is left to luck is tried until it gains something, but no more often than this.</summary>
    private const int MostTries = 30;

    private readonly DesignStage.Data _stage = Advance.Frontier ?? Advance.NormalStages.Last();

    /// <summary>More of goods and equipment would make the hero stronger by itself. Summons are paid with gems, to compare them.</summary>
    private readonly List<int> _money = [.. income.Keys.Where(item =>
        income[item] > 0 && item is < WeaponTicket or (>= HeroTicket and < NightLight) or (> Books and < Books + MostSkills) or > Keepsakes)];

    public List<GrowthStep> List() =>
        [.. new GrowthOffers(Copy(), game.Server.Service.Definitions.Offers).All().Select(Try).OfType<GrowthStep>()];

    private Account Copy() => game.Server.Service.Snapshot(Global.Instance._User._id)!;

    private GrowthStep? Try(GrowthOffers.Offer offer)
    {
        var account = Copy();
        using (var call = new Call(game.Server.Service, account))
        {
            _money.ForEach(item => call.Purse.Set(item, Plenty));
            Enumerable.Range(WeaponTicket, HeroTicket - WeaponTicket).ToList().ForEach(ticket => call.Purse.Set(ticket, 0));
        }

        Array.ForEach(offer.Before, request => Send(account, request));
        var (left, before) = (CountMoney(account), Measure(account));
        GrowthStep? first = null;
        for (var i = 0; i < MostTries; i++)
        {
            // New gear may be worse than the old one with its levels: the best moment counts.
            var best = offer.Steps.Where(request => Send(account, request)).Select(_ => Measure(account)).DefaultIfEmpty(before).Max();
            var (item, days) = left.Zip(CountMoney(account), (then, now) => then - now)
                .Zip(_money, (paid, item) => (Item: item, Days: paid / income[item])).MaxBy(price => price.Days);
            if (days <= (first?.Days ?? 0))
            {
                break;
            }

            var step = new GrowthStep(offer.Name, item, days, Percent(before.Strength, best.Strength), Percent(before.Loot, best.Loot));
            if (step is { Strength: > 0 } or { Loot: > 0 })
            {
                return step;
            }

            // Who rolls on loses nothing that he wants to keep.
            first ??= step with { Strength = 0 };
        }

        return first;
    }

    private static double Percent(double before, double now) => 100 * Math.Log(now / before);

    /// <summary>False when the account can't take that step yet.</summary>
    private bool Send(Account account, ReqParam request)
    {
        using var call = new Call(game.Server.Service, account);
        try
        {
            Rule.All.First(rule => rule.Request == request.GetType()).Run(call, request);
            return true;
        }
        catch (Refusal)
        {
            return false;
        }
    }

    /// <summary>Power-up points are never taken, only held by what they pay for.</summary>
    private List<double> CountMoney(Account account)
    {
        using var call = new Call(game.Server.Service, account);
        var held = UpgradeRules.GetHeld(account.Get<GetUpgradeAck>()._data, PowerUp.Upgrade, UpgradeRules.FirstSlot);
        return _money.ConvertAll(item => (double)(call.Purse.Count(item) - held.GetValueOrDefault(item)));
    }

    private (double Strength, double Loot) Measure(Account account)
    {
        using var call = new Call(game.Server.Service, account);
        var hero = call.Bonuses.FindBattleHero(account.User._partySlot)!;
        return (new Strength(hero, _stage).Value,
            Value(FunctionType.monster_drop_count, Gold) * Value(FunctionType.monster_drop_percentage) * Value(FunctionType.monster_exp));

        double Value(FunctionType type, int target = 0) => ContentsFunction.GetValue((int)type, 1, hero, target, _stage);
    }
}
