/*
 * Draws nine rows of six cards, one row for each kind, with the two last kinds sharing a row. Most
 * Add methods first put sample data into the game's own managers and inventory, then create the
 * card by its id; heroes and patterns are handed to their cards directly. The loop index i chooses
 * the state of each card, so one row shows owned, new, selected and missing ones. NextCell hands
 * out places from one running counter, so every method must use exactly six. The sample data stays
 * in the shared managers after the page is gone.
 */
using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>The cards of everything that grows, a row for each kind, in their states.</summary>
public sealed class CardsPage : GalleryPage
{
    private const int Columns = 6;
    private const float Scale = 0.86f;

    private Node _root = null!;
    /// <summary>
    /// Places used so far. Build sets it back to 0, because the gallery keeps one instance of the
    /// page and builds it again on each visit.
    /// </summary>
    private int _cell;

    private static Inventory Inventory => Global.Instance._inventory;

    public override void Build(Node root)
    {
        (_root, _cell) = (root, 0);
        // Set before the first Give, as no server fills the inventory in the gallery.
        Inventory._item.IsLoaded = true;
        AddEquipment();
        AddSkills(Category.Active);
        AddSkills(Category.Passive);
        AddHeroes();
        AddLegends();
        AddPets();
        AddPatterns();
        AddMasteries();
        AddStonesAndArtifacts();
    }

    /// <summary>
    /// Takes six rows from the first to the last by whole-number steps: of 11 rows 0, 2, 4, 6, 8
    /// and 10. Fewer than six rows repeat some, and an empty list throws.
    /// </summary>
    private static IEnumerable<(int Index, T Row)> Spread<T>(List<T> rows) => Spread(rows, Columns);

    /// <summary>
    /// The item id also serves as _idx, so a second call for the same item carries the same index.
    /// </summary>
    private static void Give(int itemId, long count)
    {
        var item = TableManager.Require<DesignItem>().Require(itemId).MakeItem();
        (item._idx, item._count) = (itemId, count);
        Inventory.Add(item);
    }

    /// <summary>
    /// Gives only the first item of a price. Callers pass null when there is no next step, and then
    /// nothing is given.
    /// </summary>
    private static void GivePieces(OrderedDictionary<int, long>? price, long count)
    {
        if (price is { Count: > 0 })
        {
            Give(price.GetAt(0).Key, count);
        }
    }

    private Node NextCell()
    {
        var cell = _root.AddChild("Cell");
        // The ninth call (8) lands in column 2 of row 1, at x (2 - 2.5) * 118 = -59 and y 570 -
        // 138 = 432. The scale shrinks the card but not the distance between cells.
        cell.Position = CellPosition(_cell++, Columns, new(118, 138), top: 570);
        cell.Scale = new(Scale);
        return cell;
    }

    private void AddEquipment()
    {
        foreach (var (i, row) in Spread(TableManager.Require<DesignEquipment>().FindSlotList(DesignEquipment.Data.Slot.Weapon)!))
        {
            // The fifth weapon is the missing one: no item is given and its level is 0. The others
            // get 1, 3, 5, 7 and 11 pieces and levels 1, 10, 37, 82 and 226.
            if (i != 4)
            {
                Give(row._itemId, (i * 2) + 1);
            }

            var card = EquipmentCard.Add(NextCell(), row._itemId);
            card.SetLevel(i == 4 ? 0 : (i * i * 9) + 1);
            card.SetEnchant(i == 3 ? 2 : 0);
            card.Equip(i == 3);
            card.SetNew(i == 2);
            card.Choice(i == 1);
        }
    }

    private void AddSkills(Category category)
    {
        foreach (var (i, row) in Spread(TableManager.Require<DesignCharacterSkill>().GetList(category)!))
        {
            // The first skill gets no data, as the one not owned.
            if (i > 0)
            {
                // The fifth skill goes one past its highest fame to show that state; the others
                // get 0, 1, 2 and 4.
                var fame = i == 4 ? row._maxFame + 1 : i - 1;
                var skill = new Skill { _skillId = row._skillId, level = i * 2, fame = fame, _isLock = i == 3 };
                SkillManager.Instance.SetSkill(skill, false);
                GivePieces(skill.GetDesignSkillFameUp()?.Next()?._needItem, 3);
            }

            var card = SkillCard.Add(NextCell(), category, row._skillId, isSubInfo: i < 5);
            card.Equip(i == 2);
            card.SetNew(i == 1);
        }
    }

    private void AddHeroes()
    {
        // Six rows spread over six places are simply the first six heroes; a table with fewer
        // makes the slice throw.
        foreach (var (i, row) in Spread(TableManager.Require<DesignCharacter>()._data[..Columns]))
        {
            var hero = new Character { _designId = row._id, _level = (i * 12) + 1, _enchantLevel = i == 3 ? 3 : 0, _isNew = i == 1 };
            // The last card gets no hero, for its empty look.
            var card = CharacterCard.Add(NextCell(), i < 5 ? hero : null);
            card.Party(i == 0);
            card.Select(i == 2);
            card.NotHave(i == 4);
            card.Choose(true);
        }
    }

    private void AddLegends()
    {
        var table = TableManager.Require<DesignLegend>();
        // Four legends here and two weapon cores below fill the row of six. The first legend is
        // not owned.
        foreach (var (i, row) in Spread(table._data.FindAll(row => row._category != DesignLegend.Data.Category.WeaponCore), count: 4))
        {
            if (i > 0)
            {
                LegendManager.Instance.SetLegend(new Legend { _legendId = row._id, _level = i * 7, _fame = i - 1 }, false);
                Give(row._needItemId, 60);
            }

            LegendCard.Add(NextCell(), row._id).SetNew(i == 2);
        }

        foreach (var (i, row) in Spread(table.FindCategory(DesignLegend.Data.Category.WeaponCore)!, count: 2))
        {
            var card = WeaponCoreCard.AddWeaponCoreCard(NextCell(), row._id);
            card.NotHave(i == 1);
            card.SetEquip(i == 0);
        }
    }

    private void AddPets()
    {
        foreach (var (i, row) in Spread(TableManager.Require<DesignPet>()._data))
        {
            if (i > 0)
            {
                // Owned pets have levels 2 to 10, and pieces for the next level if there is one.
                var pet = new Pet { _designId = row.id, _level = i * 2 };
                PetManager.Instance.SetData(pet, false);
                GivePieces(pet.GetDesignPetLevel()?.Next()?._needItem, 5);
            }

            PetCard.Add(NextCell(), row.id, isEquipCard: i == 5).Select(i == 2);
        }
    }

    private void AddPatterns()
    {
        var rows = TableManager.Require<DesignPattern>()._data;
        foreach (var (i, row) in Spread(rows, count: 4))
        {
            PatternCard.Add(NextCell(), new Pattern { _idx = i + 1, _designId = row.id, _level = (i * 6) + 1 }).Select(i == 1);
        }

        // The reward and probability cards complete the row after four patterns; both read the
        // second row of the table, so it must exist.
        PatternCard.AddReward(NextCell(), rows[1].id).RandomReward(true);
        PatternCard.AddProbability(NextCell(), rows[1]._background, 0.1234f);
    }

    private void AddMasteries()
    {
        foreach (var (i, row) in Spread(TableManager.Require<DesignMastery>()._data))
        {
            // The count of level rows for this type serves as the highest level. The first mastery
            // gets it, the next three get 1 to 3, and the last two stay unlearned.
            var top = TableManager.Require<DesignMasteryLevel>().Count(row.levelupType);
            if (i < 4)
            {
                MasteryManager.Instance.Set(new Mastery { _designId = row.id, _level = i == 0 ? top : i }, false);
            }

            SkillMasteryCard.Add(NextCell(), row.id).Select(i == 2);
        }
    }

    private void AddStonesAndArtifacts()
    {
        foreach (var (i, row) in Spread(TableManager.Require<DesignSoulStone>()._data, count: 3))
        {
            var card = SoulStoneCard.AddDesignId(NextCell(), row.id);
            card.SetOff(i == 0);
            card.Select(i == 2);
        }

        foreach (var (i, row) in Spread(TableManager.Require<DesignArtifact>()._data, count: 3))
        {
            ArtifactCard.Add(NextCell(), row._id).IsGet(i == 0);
        }
    }
}
