namespace Brimoth;

/// <summary>A hero or an item that a summon can give, and what screens say about it.</summary>
public sealed record GachaPrize(GachaData.eType Type, int Id, long Count)
{
    /// <summary>Among a stage's random rewards an item's place may be taken by a pattern.</summary>
    public bool IsPattern { get; init; }

    public bool IsHero => Type == GachaData.eType.character;

    public bool IsPet => !IsHero && Pet is not null;

    /// <summary>An item's grade; a hero's fame stands for it.</summary>
    public int Grade => this switch
    {
        { IsHero: true } => Hero._fame,
        { IsPattern: true } => Pattern.grade,
        _ => Item._grade,
    };

    public string Name => Texts.Get(this switch
    {
        { IsHero: true } => Hero._name,
        { IsPattern: true } => Pattern.name,
        _ => Item._name,
    });

    public string GradeName => Texts.Get(IsHero ? Fame._name : ItemGrade._name);

    public Color Color => IsHero ? Fame._textColor : ItemGrade._textColor;

    /// <summary>Better prizes sort later.</summary>
    public (int Grade, bool IsHero, int SubGrade, int Id) Rank => (Grade, IsHero, IsHero ? 0 : Item._subGrade, Id);

    public DesignItem.Data Item => TableManager.Require<DesignItem>().Require(Id);

    /// <summary>The character that it is or stands for: a hero, a keepsake's owner, a pet. Null for any other item.</summary>
    public int? CharacterId => this switch
    {
        { IsHero: true } => Id,
        { Item._useFunctionType: DesignItem.Data.UseFunctionType.Character_Summon } => Item._useFunctionValue,
        _ => Pet?.characterId,
    };

    private DesignPet.Data? Pet => TableManager.Require<DesignPet>()._itemIds.GetValueOrDefault(Id);

    private DesignCharacter.Data Hero => TableManager.Require<DesignCharacter>().Require(Id);

    private DesignPattern.Data Pattern =>
        TableManager.Require<DesignPattern>().GetData(Id) ?? throw new KeyNotFoundException($"There is no pattern {Id}.");

    private DesignCharacterFame.Data Fame => TableManager.Require<DesignCharacterFame>().Require(Grade);

    private DesignItemGrade.Data ItemGrade => TableManager.Require<DesignItemGrade>().Require(Grade);

    public static GachaPrize OfHero(int designId) => new(GachaData.eType.character, designId, 1);

    public static GachaPrize OfItem(int itemId, long count) => new(GachaData.eType.item, itemId, count);

    public static GachaPrize Of(ItemReward line) =>
        OfItem(line._itemId, line._count) with { IsPattern = line._type == (int)ItemReward.eType.DesignPattern };

    /// <summary>A single item shows no count.</summary>
    public Node AddCard(Node parent)
    {
        if (IsHero)
        {
            return ItemCharacterCard.Add(parent, Id).Node;
        }

        if (IsPattern)
        {
            return PatternCard.AddReward(parent, Id).Node;
        }

        var item = Item.MakeItem();
        item._count = Count > 1 ? Count : 0;
        return ItemCard.Add(parent, item, baseTouch: true, isCondtion: false).Node;
    }
}
