namespace Brimoth;

/// <summary>Item cards of all grades, and one for each mark.</summary>
public sealed class ItemCardsPage : GalleryPage
{
    private const int Columns = 5;
    private const int Step = 136;

    public override void Build(Node root)
    {
        Action<ItemCard>[] looks =
        [
            _ => { }, _ => { }, _ => { }, _ => { }, _ => { }, _ => { }, _ => { },
            c => c.SetCard(null),
            c => c.Select(true),
            c => c.HighSelect(true),
            c => c.Choice(true),
            c => c.Check(true),
            c => c.IsGet(true),
            c => c.SoldOut(true),
            c => c.Prohibition(true),
            c => c.NeedMaterial(true),
            c => c.Hidden(true),
            c => c.RandomReward(true),
            c => c.Bonus(true),
            c => c.HotTime(true),
            c => c.Sale(true),
            c => c.FirstReward(true),
            c => c.NewSummon(true),
            c => c.EnchantCharacter(true, 3),
            c => c.EnchantCharacter(false, 0),
            c => c.SellInfo(true, 5),
            c => c.SetProbability(0.125f),
            c => c.SetImageBlind(true),
            c => c.SetAltarEnable(),
            c => c.SetCount(3, 10),
            c => c.SetCount(12, 10),
            c => { c.SetCard(Mark(SampleItems.Make(3))); c.New(); },
        ];
        for (var i = 0; i < looks.Length; i++)
        {
            var card = ItemCard.Add(root, SampleItems.Make(i, i % 7 == 0 ? 1234567 : (i * 37) + 1), baseTouch: true, isCondtion: false);
            card.Node.Position = new((i % Columns * Step) - (2 * Step), 520 - (i / Columns * (Step + 24)), 0);
            looks[i](card);
            if (i < SampleItems.Grades.Length)
            {
                // All seven, also those that no item has yet.
                card.Node.Path("On/Background")!.Get<UISprite>()!.Image = $"card-{SampleItems.Grades[i]}";
            }
        }
    }

    private static Item Mark(Item item)
    {
        item._isNew = true;
        return item;
    }
}
