/*
 * Shows one sample item card per entry of a table of actions, five to a row. Each card is first
 * made with an item and placed, then its entry puts one mark or state on it. The first seven
 * entries do nothing, because those cards are there to show the grades.
 */
namespace Brimoth;

/// <summary>Item cards of all grades, and one for each mark.</summary>
public sealed class ItemCardsPage : GalleryPage
{
    public override void Build(Node root)
    {
        // The position in this array picks the cell, the sample item and the grade. Keep the seven
        // empty entries first and equal in number to SampleItems.Grades, or a marked card gets a
        // grade background forced on it.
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
            c => { var item = SampleItems.Make(3);
                // The flag is set on the item before SetCard, so the card already has it when New
                // runs.
                item._isNew = true;
                c.SetCard(item); c.New(); },
        ];
        for (var i = 0; i < looks.Length; i++)
        {
            // Every seventh card gets a count of seven digits to try the width of the label; the
            // others get small ones, such as 38 for card 1.
            var card = ItemCard.Add(root, SampleItems.Make(i, i % 7 == 0 ? 1234567 : (i * 37) + 1), baseTouch: true, isCondtion: false);
            card.Node.Position = CellPosition(i, columns: 5, new(136, 160), top: 520);
            looks[i](card);
            if (i < SampleItems.Grades.Length)
            {
                // All seven, also those that no item has yet.
                card.Node.Require<UISprite>("On/Background").Image = $"card-{SampleItems.Grades[i]}";
            }
        }
    }
}
