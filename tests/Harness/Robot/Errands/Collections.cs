/*
 * Works through the collection tabs in a fixed order: legends, relics, keep marks, power stones,
 * treasures, pets; the last three also wait for their feature to open. Each step first asks a
 * manager whether there is something to gain and only then opens the tab, so an idle tab costs no
 * visit. Levels and goods live in the managers and are read again as the work goes on, because
 * every purchase changes what the next one may cost.
 */
using Filter = Brimoth.PopupCollection.Filter;

namespace Brimoth.Harness;

/// <summary>The tabs of the collection screen. Nothing is topped up with gems.</summary>
internal sealed class Collections(Hands hands) : Errand(hands)
{
    private const int PetPlaces = 4;

    /// <summary>Gear, heroes and legends want the same goods.</summary>
    private const int PowerStoneParts = 3;

    public override void Run()
    {
        RaiseLegends();
        RaiseRelics();
        if (KeepMarkManager.Instance.IsNew() && Open(Filter.KeepMark))
        {
            Hands.Visit(Find("KeepMarkRoot/LevelUpAll"), () => Game.Wait(1));
        }

        if (Stages.IsOpenPowerStone())
        {
            Hands.Repeat(RaisePowerStone);
        }

        if (Stages.IsOpenTreasure())
        {
            RaiseTreasures();
        }

        if (Stages.IsOpenPet())
        {
            RaisePets();
        }
    }

    /// <summary>
    /// Weapon cores are ruled out, and so is a legend that the manager doesn't return. The goods
    /// are split by the number of legends: with 5 of them and 100 of the good, a price of 20 passes
    /// and 21 doesn't.
    /// </summary>
    private static bool CanLevel(DesignLegend.Data row) =>
        row._category != DesignLegend.Data.Category.WeaponCore && LegendManager.Instance.GetLegend(row._id) is { } legend
        && IsWithinShare(row.GetLevelUpNeedItem(legend._level + 1), LegendManager.Instance.GetLegend().Count);

    private bool Open(Filter tab) => (Game.IsOpen<PopupCollection>() || Hands.Open("Menu/Collection")) && Hands.Tab($"{tab}");

    private void RaiseLegends()
    {
        var legends = LegendManager.Instance;
        // This compares the enum by value, so the order of its members decides which categories
        // are visited; WeaponCore itself is still included.
        var listed = TableManager.Require<DesignLegend>()._data.Where(row => row._category <= DesignLegend.Data.Category.WeaponCore);
        foreach (var row in listed.OrderBy(row => row._legendGrade))
        {
            if ((legends.IsGet(row._id) || legends.IsFameUp(row._id) || CanLevel(row))
                && Open(Filter.Legend) && Hands.Tab($"{row._category}"))
            {
                Hands.Visit(Find($"{row._id}/Plaque"), () => RaiseLegend(row));
            }
        }
    }

    private void RaiseLegend(DesignLegend.Data row)
    {
        Hands.Press("NeedItemRoot/GetBtn");
        // Zero means that nothing is worn in this category, so a legend already in place isn't
        // replaced.
        if (LegendManager.Instance.GetLegendEquip(row._category) == 0)
        {
            Hands.Use("Buttons/EquipBtn");
        }

        // The price is checked before each press, since the level and the stock have both changed
        // after the last one.
        Hands.Repeat(() => CanLevel(row) && Hands.Press("Buttons/LvUpBtn"), most: 8);
        if (LegendManager.Instance.IsFameUp(row._id))
        {
            Hands.Use("Buttons/FameUpBtn", "LegendFameUp/FameUpBtn");
        }
    }

    /// <summary>The oldest shelves first: they are the cheapest.</summary>
    private void RaiseRelics()
    {
        var relics = RelicManager.Instance;
        foreach (var group in TableManager.Require<DesignRelicGroup>()._data)
        {
            if (relics.IsGroupNew(group._id) && Open(Filter.Relic) && Hands.Press($"{group._id}/ViewBtn"))
            {
                var shelf = TableManager.Require<DesignRelic>().FindGroup(group._id)!;
                // A relic without data counts as level 0, so among ready ones at levels 3, 0 and 2
                // the one at 0 is next. When none is ready there is no next, and the repeated step
                // returns false.
                Hands.Repeat(() => shelf.Where(row => relics.IsGet(row._id) || relics.IsLevelUp(row._id))
                    .MinBy(row => relics.GetRelic(row._id)?._level ?? 0) is { } next && Hands.Press($"{next._id}/Buttons/LvUpBtn"));
                Hands.Press("Shut");
            }
        }
    }

    /// <summary>The cheapest step, whatever its slot: each raises a stone by a level.</summary>
    private bool RaisePowerStone()
    {
        // Slots are compared by the amount of the first good in their price only: 200 comes before
        // 300. CanRaise has already dropped slots without a price, which PriceOf(slot)! relies on.
        // If no slot is left, next is 0 and nothing is pressed.
        var next = TableManager.Require<DesignPowerStoneMaterial>()._levelData.Keys.Where(CanRaise)
            .OrderBy(slot => PriceOf(slot)!.GetAt(0).Value).FirstOrDefault();
        return next > 0 && Open(Filter.Stone) && Hands.Press($"Material/Grid/{next}");

        static OrderedDictionary<int, long>? PriceOf(int slot) =>
            PowerStoneRules.GetStepPrice(slot, PowerStoneManager.Instance.GetPowerStoneMaterial(slot)?._step ?? 0);

        static bool CanRaise(int slot) => !PowerStoneManager.Instance.CheckPowerStoneAllMax()
            && PriceOf(slot) is { } price && IsWithinShare(price, PowerStoneParts);
    }

    private void RaiseTreasures()
    {
        var treasures = TreasureManager.Instance;
        if (treasures.GetList().Count < treasures.MaxTreasureCount() && Open(Filter.Treasure))
        {
            Hands.Use("Buttons/Make");
        }

        // The ids are copied to a list, lowest level first, before any press changes the levels
        // that they are sorted by.
        foreach (var id in treasures.GetList().OrderBy(treasure => treasure._level).Select(treasure => treasure._treasureId).ToList())
        {
            if (treasures.IsLevelUp(id) && Open(Filter.Treasure))
            {
                Hands.Press($"Card/{id}", "LvUp/LvUpBtn");
                Hands.Press("Shut");
            }
        }
    }

    private void RaisePets()
    {
        var pets = PetManager.Instance;
        foreach (var row in TableManager.Require<DesignPet>()._data.Where(row => pets.IsHave(row.id) && !pets.IsEquip(row.id)))
        {
            if (pets.GetTeam().Count is var count and < PetPlaces && Open(Filter.Pet))
            {
                // Places count from 1, so with two pets in the team the next goes to
                // PetPosition/3. The team is counted again for each pet, which stops the filling
                // at PetPlaces.
                Hands.Use($"PetPosition/{count + 1}", $"Grid/{row.id}/Card/Prefab_PetCard");
            }
        }

        if (pets.GetAllLevelUpList().Count > 0 && Open(Filter.Pet))
        {
            Hands.Use("PetRoot/LevelUpAll");
        }
    }
}
