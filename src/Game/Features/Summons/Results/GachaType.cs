namespace Brimoth;

/// <summary>What a hero record of an answer stands for. Its level tells: -1 a hero who was owned already, below that an item.</summary>
public readonly record struct GachaType(GachaPrize Prize, bool IsReward)
{
    private const int OwnedLevel = -1;

    public DesignCharacter.Data GetDesignCharacter() =>
        TableManager.Require<DesignCharacter>().Require(Prize.IsHero ? Prize.Id : Prize.Item._useFunctionValue);

    public static GachaType Of(Character record) => record._level < OwnedLevel
        ? new(GachaPrize.OfItem(record._designId, record._count), IsReward: false)
        : new(GachaPrize.OfHero(record._designId), IsReward: record._level == OwnedLevel);
}
