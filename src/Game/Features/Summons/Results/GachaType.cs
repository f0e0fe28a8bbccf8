namespace Brimoth;

/// <summary>Classifies a hero record of an answer by its level: -1 marks a hero who was owned already, a lower one an item.</summary>
public readonly record struct GachaType(GachaPrize Prize, bool IsReward)
{
    private const int OwnedLevel = -1;

    public DesignCharacter.Data GetDesignCharacter() =>
        TableManager.Require<DesignCharacter>().Require(Prize.IsHero ? Prize.Id : Prize.Item._useFunctionValue);

    public static GachaType Of(Character record) => record._level < OwnedLevel
        ? new(GachaPrize.OfItem(record._designId, record._count), IsReward: false)
        : new(GachaPrize.OfHero(record._designId), IsReward: record._level == OwnedLevel);
}
