/*
 * Adds goods to the account and lists the records created on the way, while the purse remembers
 * the changed counts. Give sorts rewards by kind: patterns and soul stones become one record per
 * copy, and the rest is counted by the purse, with a pet record added for a pet not yet owned.
 * Giving checks no limits, so a caller that must keep to them asks HasRoomForSoulStone or
 * FreePatterns first.
 */
namespace Brimoth.GameServer;

/// <summary>Gives out goods of every kind: items, currencies, pets, soul stones and patterns.</summary>
public sealed class Goods(Call call)
{
    /// <summary>New in this call.</summary>
    public List<Pet> Pets { get; } = [];

    public List<SoulStone> SoulStones { get; } = [];

    /// <summary>
    /// Grows only for a design the account had not acquired before, so it can stay empty while
    /// SoulStones fills.
    /// </summary>
    public List<SoulStoneAcquired> SoulStoneKinds { get; } = [];

    public List<Pattern> Patterns { get; } = [];

    /// <summary>One free place is enough for several stones at once.</summary>
    public bool HasRoomForSoulStone => call.Account.Get<GetSoulStoneAck>() is var board && board._soulStones.Count
        < SoulStoneRules.GetMaxCount(board._soulStoneAcquireds, call.Account.Get<GetShopRecordAck>()._list);

    /// <summary>
    /// Negative if the account holds more than the maximum.
    /// </summary>
    public int FreePatterns => PatternRules.MaxCount - call.Account.Get<GetPatternAck>()._list.Count;

    /// <summary>What so many random boxes of a reward group hold, one line each.</summary>
    public static IEnumerable<(int ItemId, long Count)> DrawFromBox(int group, long boxes)
    {
        // Runs lazily: each enumeration draws anew, so a caller that needs the same result twice
        // must store it.
        var box = Call.Table<DesignItemRewardGroup>().FindDrawn(group);
        for (var i = 0; i < boxes && box.Count > 0; i++)
        {
            // The seeds are listed in row order, so the index that comes back fits the box.
            var drawn = box[Util.getRandomSeedValue(box.ConvertAll(row => row._itemSeed))];
            yield return (drawn._itemId, drawn._itemValue);
        }
    }

    public void Give(IEnumerable<ItemReward> rewards)
    {
        foreach (var reward in rewards)
        {
            // Checked first, because a pattern's id goes into a pattern record and must not be
            // looked up as an item.
            if (reward._type == (int)ItemReward.eType.DesignPattern)
            {
                GivePatterns(reward._itemId, reward._count);
            }
            else
            {
                Give(reward._itemId, reward._count);
            }
        }
    }

    public void Give(int itemId, long count)
    {
        if (Call.Table<DesignItem>().GetData(itemId)?._type == DesignItem.Data.Type.SoulStone)
        {
            for (var i = 0; i < count; i++)
            {
                GiveSoulStone(itemId, 0, 0);
            }

            return;
        }

        call.Purse.Gain(itemId, count);
        if (Call.Table<DesignPet>()._itemIds.GetValueOrDefault(itemId) is { } pet)
        {
            var pets = call.Account.Get<GetPetAck>()._datas;
            // A further copy only raises the item count; the owned pet keeps its level.
            if (!pets.Exists(other => other._designId == pet.id))
            {
                pets.Add(new() { _designId = pet.id, _level = 1 });
                Pets.Add(pets[^1]);
            }
        }
    }

    /// <summary>Further copies of pets and heroes who are full-grown are of no use: they are sold. Returns what they brought.</summary>
    /// <param name="itemIds">The sold ones are removed from it.</param>
    public List<ItemReward> SellSpares(HashSet<int> itemIds)
    {
        // Remove filters and changes the set at once: an id passes only if it was in the set, and
        // a repeated id passes only the first time.
        var spares = call.Account.Get<GetPetAck>()._datas.Where(static pet => !PetRules.HasNextLevel(pet))
            .Select(static pet => pet.GetDesignPet()?.itemId ?? 0)
            .Concat(call.Account.Get<GetCharactersAck>()._chars.Where(static hero => HeroRules.NextGradePrice(hero) is null)
                .Select(static hero => HeroRules.KeepsakeOf(hero._designId)))
            .Where(itemIds.Remove);
        var proceeds = new OrderedDictionary<int, long>();
        foreach (var itemId in spares.ToList())
        {
            if (Call.Table<DesignItem>().GetData(itemId) is { _sellItemType: > 0 } item && call.Purse.Count(itemId) is > 0 and var count)
            {
                call.Purse.Pay(itemId, count);
                // Spares that sell for the same item share one line: 3 copies at 50 and 2 at 100
                // give 350.
                proceeds.AddAmount(item._sellItemType, Num.Multiply(item._sellItemValue, count));
            }
        }

        call.Purse.Gain(proceeds);
        return [.. proceeds.Select(static line => new ItemReward(line.Key, line.Value))];
    }

    public void GiveSoulStone(int designId, int x, int y)
    {
        var board = call.Account.Get<GetSoulStoneAck>();
        // The index is one above the highest in use, so stones 1, 2 and 5 are followed by 6 and
        // gaps stay open.
        var stone = new SoulStone
        {
            _idx = board._soulStones.Count == 0 ? 1 : board._soulStones.Max(other => other._idx) + 1,
            _designId = designId,
            _posX = x,
            _posY = y,
        };
        board._soulStones.Add(stone);
        SoulStones.Add(stone);
        if (!board._soulStoneAcquireds.Exists(kind => kind._designId == designId))
        {
            board._soulStoneAcquireds.Add(new() { _designId = designId });
            SoulStoneKinds.Add(board._soulStoneAcquireds[^1]);
        }
    }

    public void GivePatterns(int designId, long count)
    {
        var patterns = call.Account.Get<GetPatternAck>()._list;
        for (var i = 0; i < count; i++)
        {
            // The highest index is sought again for each copy, so three patterns added to an empty
            // list get 1, 2 and 3.
            patterns.Add(new() { _idx = patterns.Count == 0 ? 1 : patterns.Max(other => other._idx) + 1, _designId = designId });
            Patterns.Add(patterns[^1]);
        }
    }
}
