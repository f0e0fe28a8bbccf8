using UseFunctionType = Brimoth.DesignItem.Data.UseFunctionType;

namespace Brimoth.Harness;

/// <summary>What the advanced account begins with: level, name, the first line of worlds, all heroes, and plenty of every item.</summary>
public static class AdvancedPlayer
{
    /// <summary>As long as a name may be, in wide letters.</summary>
    public const string Name = "WillowMeadow";

    public const int Level = 80;
    public const long Gold = 987_654_321_000;
    public const long Gems = 1_234_567;
    public const long Tickets = 99;
    public const long OtherItems = 98_765;

    public static void Fill(Call call)
    {
        call.User._name = call.NewName = Name;
        call.Account.Set((int)ClientSave.eType.ChangeName, "1", call.Now);
        call.SetLevel(Level);
        foreach (var world in Call.Table<DesignWorld>()._data.Where(world => world._worldMapType == DesignWorld.Data.WorldMapType.Normal))
        {
            call.ClearStages(world._id);
        }

        foreach (var hero in Call.Table<DesignCharacter>()._data.Where(row => row._magicType > 0 && !call.HasHero(row._id)))
        {
            call.AddHero(hero._id);
        }

        foreach (var item in Call.Table<DesignItem>()._data.Where(IsPlain))
        {
            call.Goods.Give(item._id, 1);
            call.Purse.Set(item._id, CountOf(item));
        }
    }

    /// <summary>Not a soul stone, not bought with money, and no experience, right or warning.</summary>
    private static bool IsPlain(DesignItem.Data item) => item._type != DesignItem.Data.Type.SoulStone
        && item._id is not (ItemIds.PaidGems or ItemIds.PaidLanterns)
        && !Call.Table<DesignGameConfig>()._exchangeExpItem.Any(scroll => scroll.Item == item._id)
        && item._useFunctionType is not (UseFunctionType.Montyly or UseFunctionType.SpecialMissionPremium or UseFunctionType.Abusing_Warning);

    private static long CountOf(DesignItem.Data item) => item switch
    {
        { _id: ItemIds.Gold } => Gold,
        { _id: ItemIds.Gems or ItemIds.Lanterns } => Gems,
        { _currencyType: DesignItem.Data.CurrencyType.Ticket } => Tickets,
        _ => OtherItems,
    };
}
