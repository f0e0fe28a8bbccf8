/*
 * Changes what an account collects: pets, patterns, relics, power stones, soul stones and random
 * options. The rules work on the record lists taken from the account, so an answer can carry the
 * changed record itself. Paid upgrades find the record and its price, pay through the Purse and
 * only then raise the level, so a refused payment does not raise it. Patterns and Relics hold
 * steps that several rules share. BuyRandomOption also depends on a stored seed and on the order
 * of the stored options.
 */
namespace Brimoth.GameServer;

public sealed class LevelUpPet : Rule<LevelUpPetReq, LevelUpPetAck>
{
    protected override LevelUpPetAck Answer(Call call, LevelUpPetReq request)
    {
        var answer = new LevelUpPetAck();
        foreach (var target in request._datas)
        {
            var pet = call.Account.Get<GetPetAck>()._datas.Find(other => other._designId == target._designId)
                ?? throw new Refusal(Texts.NotOwned);
            // Each level is priced and paid on its own, since the price is read from the pet as it
            // stands: going from 3 to 6 takes three payments. A target at or below the present
            // level costs nothing and returns the pet unchanged.
            while (pet._level < target._level)
            {
                call.Purse.Pay(PetRules.GetLevelUpPrice(pet) ?? throw new Refusal(Texts.TopLevel));
                pet._level++;
            }

            answer._datas.Add(pet);
        }

        return answer;
    }
}

public static class Patterns
{
    /// <summary>
    /// Only _idx is used from the pattern that the client sends; its design, level and lock are
    /// read from the stored one.
    /// </summary>
    public static Pattern Owned(Call call, Pattern pattern) =>
        call.Account.Get<GetPatternAck>()._list.Find(other => other._idx == pattern._idx) ?? throw new Refusal(Texts.NotOwned);

    public static DesignPattern.Data Row(Pattern pattern) =>
        Call.Table<DesignPattern>().GetData(pattern._designId) ?? throw new Refusal(Texts.NotOwned);

    /// <summary>
    /// A pattern counts as worn if any pattern preset holds it, whichever preset is in use.
    /// </summary>
    public static bool IsWorn(Call call, Pattern pattern) => call.Account.Get<GetEquipAck>()._datas
        .Exists(preset => preset._type == (int)Equip.eType.Pattern && preset._equips.Contains(pattern._idx));
}

public sealed class LevelUpPattern : Rule<LevelUpPatternReq, LevelUpPatternAck>
{
    protected override LevelUpPatternAck Answer(Call call, LevelUpPatternReq request)
    {
        var pattern = Patterns.Owned(call, request._data);
        var price = PatternRules.GetLevelUpPrice(pattern) ?? throw new Refusal(Texts.TopLevel);
        call.Purse.Pay(price);
        // Notes what this level cost, so that MergePattern can pay it back when the pattern is
        // used up.
        call.Account.Get<PatternPayments>().Add(pattern, price);
        pattern._level++;
        return new() { _data = pattern };
    }
}

public sealed class LockPattern : Rule<LockPatternReq, LockPatternAck>
{
    protected override LockPatternAck Answer(Call call, LockPatternReq request)
    {
        var pattern = Patterns.Owned(call, request._data);
        // Flips the stored state and ignores the one in the request, so a repeated call undoes the
        // first.
        pattern._isLock = !pattern._isLock;
        return new() { _data = pattern };
    }
}

/// <summary>The first pattern takes the next grade; the others are used up, and the levels bought for them come back.</summary>
public sealed class MergePattern : Rule<MergePatternReq, MergePatternAck>
{
    protected override MergePatternAck Answer(Call call, MergePatternReq request)
    {
        // Repeated entries are dropped, so one pattern cannot fill two places. The first one in
        // the request becomes the main pattern.
        var patterns = request._list.DistinctBy(pattern => pattern._idx).Select(pattern => Patterns.Owned(call, pattern)).ToList();
        // Besides a next grade, this needs exactly combineConditionCount materials next to the
        // main pattern: a count of 2 asks for three patterns in all.
        if (patterns is not [var main, _, ..] || Patterns.Row(main).FindGrade(1) is not { } next
            || patterns.Count != Patterns.Row(main).combineConditionCount + 1)
        {
            throw new Refusal(Texts.Closed);
        }

        var answer = new MergePatternAck { _list = [main] };
        foreach (var material in patterns.Skip(1))
        {
            if (!PatternRules.IsMaterial(main, material) || Patterns.IsWorn(call, material))
            {
                throw new Refusal(Texts.Closed);
            }

            foreach (var (item, count) in call.Account.Get<PatternPayments>().Take(material))
            {
                call.Purse.Gain(item, count);
            }

            call.Account.Get<GetPatternAck>()._list.Remove(material);
            answer._list.Add(new() { _idx = material._idx });
        }

        // Changed only after the loop, because IsMaterial has to compare each material with the
        // main pattern in its old grade.
        main._designId = next.id;
        return answer;
    }
}

public sealed class MakeRelic : Rule<MakeRelicReq, MakeRelicAck>
{
    protected override MakeRelicAck Answer(Call call, MakeRelicReq request)
    {
        var relics = call.Account.Get<GetRelicAck>()._relicList;
        if (relics.Exists(relic => relic._relicId == request._relicId))
        {
            throw new Refusal(Texts.AlreadyOwned);
        }

        // Making a relic is priced as the step from level 0, and the relic joins the list at level
        // 1 only after the payment.
        Relics.PayNextLevel(call, request._relicId, level: 0, request._isRuby);
        relics.Add(new() { _relicId = request._relicId, _level = 1 });
        return new() { _relic = relics[^1] };
    }
}

public sealed class LevelUpRelic : Rule<LevelUpRelicReq, LevelUpRelicAck>
{
    protected override LevelUpRelicAck Answer(Call call, LevelUpRelicReq request)
    {
        var relic = call.Account.Get<GetRelicAck>()._relicList.Find(other => other._relicId == request._relicId)
            ?? throw new Refusal(Texts.NotOwned);
        // The price belongs to the level held now, so this has to come before the increment.
        Relics.PayNextLevel(call, relic._relicId, relic._level, request._isRuby);
        relic._level++;
        return new() { _relic = relic };
    }
}

public static class Relics
{
    /// <summary>
    /// Shared by MakeRelic and LevelUpRelic, where level is the one held before the step. An
    /// unknown relic or a closed group is refused before the price is looked up. A missing price
    /// means that there is no further level.
    /// </summary>
    public static void PayNextLevel(Call call, int relicId, int level, bool isRuby)
    {
        if (Call.Table<DesignRelic>().GetData(relicId) is not { } row || !RelicRules.IsGroupOpen(row._relicGroup, call.Stages))
        {
            throw new Refusal(Texts.Closed);
        }

        var price = RelicRules.GetPrice(relicId, level) ?? throw new Refusal(Texts.TopLevel);
        call.Purse.Pay(price.Items, isRuby ? price.RubiesPerUnit : null);
    }
}

/// <summary>The slot goes one step up, and so does the lowest of its stones.</summary>
public sealed class PowerStoneMaterials : Rule<PowerStoneMaterialReq, PowerStoneMaterialAck>
{
    protected override PowerStoneMaterialAck Answer(Call call, PowerStoneMaterialReq request)
    {
        var records = call.Account.Get<GetPowerStoneAck>();
        var slot = records._powerStoneMaterialList.Find(other => other._slot == request._slot);
        var price = PowerStoneRules.GetStepPrice(request._slot, slot?._step ?? 0) ?? throw new Refusal(Texts.TopLevel);
        // The lowest level wins, and the lower id breaks a tie: growing stones 1, 2 and 3 at
        // levels 4, 3 and 3 give stone 2. A stone without a record counts as level 0. If none can
        // grow, the request is refused before anything is paid.
        var row = PowerStoneRules.GetGrowing(LevelOf).MinBy(row => (LevelOf(row._id), row._id)) ?? throw new Refusal(Texts.TopLevel);
        call.Purse.Pay(price);
        // Missing records are created only after the payment, so a refused one leaves no empty
        // slot or stone in the lists.
        if (slot is null)
        {
            slot = new() { _slot = request._slot };
            records._powerStoneMaterialList.Add(slot);
        }

        if (Find(row._id) is not { } stone)
        {
            stone = new() { _powerStoneId = row._id };
            records._powerStoneList.Add(stone);
        }

        slot._step++;
        stone._level++;
        return new() { _powerStoneMaterial = slot, _powerStone = stone };

        PowerStone? Find(int id) => records._powerStoneList.Find(other => other._powerStoneId == id);
        int LevelOf(int id) => Find(id)?._level ?? 0;
    }
}

/// <summary>Two stones of a grade become one of the next, in the place of the first.</summary>
public sealed class MergeSoulStone : Rule<MergeSoulStoneReq, MergeSoulStoneAck>
{
    protected override MergeSoulStoneAck Answer(Call call, MergeSoulStoneReq request)
    {
        var board = call.Account.Get<GetSoulStoneAck>();
        var answer = new MergeSoulStoneAck();
        // Each _idx counts once, so a stone cannot be merged with itself. The query is lazy: the
        // ToList in the loop header runs all lookups before the first merge changes the board.
        var stones = request._soulStones.Select(stone => stone._idx).Distinct()
            .Select(idx => board._soulStones.Find(stone => stone._idx == idx) ?? throw Refusal.OutOfStep);
        // The groups are fixed before any merge, so four equal stones become two of the next grade
        // and are not merged further in this request.
        foreach (var grade in stones.GroupBy(stone => stone._designId).ToList())
        {
            foreach (var pair in grade.Chunk(2))
            {
                // Five equal stones make two pairs and a single one, which stays as it is. Pairs
                // without a next grade stay too.
                if (pair is not [var first, var second]
                    || Call.Table<DesignSoulStone>().GetData(first._designId)?.Next() is not { } next)
                {
                    continue;
                }

                first._designId = next.id;
                board._soulStones.Remove(second);
                answer._soulStones.Add(first);
                answer._soulStones.Add(new() { _idx = second._idx });
                // A kind is noted the first time a merge reaches it, and only such new kinds go
                // into the answer.
                if (!board._soulStoneAcquireds.Exists(kind => kind._designId == next.id))
                {
                    board._soulStoneAcquireds.Add(new() { _designId = next.id });
                    answer._soulStoneAcquireds.Add(board._soulStoneAcquireds[^1]);
                }
            }
        }

        return answer;
    }
}

public sealed class DeleteSoulStone : Rule<DeleteSoulStoneReq, DeleteSoulStoneAck>
{
    protected override DeleteSoulStoneAck Answer(Call call, DeleteSoulStoneReq request)
    {
        // The set folds repeated ids into one. The answer lists each requested id, even one that
        // was not on the board.
        var gone = request._soulStones.Select(stone => stone._idx).ToHashSet();
        call.Account.Get<GetSoulStoneAck>()._soulStones.RemoveAll(stone => gone.Contains(stone._idx));
        return new() { _soulStones = [.. gone.Select(idx => new SoulStone { _idx = idx })] };
    }
}

/// <summary>Stones lie wherever they were dropped, also on top of each other.</summary>
public sealed class ChangePosSoulStone : Rule<ChangePosSoulStoneReq, ChangePosSoulStoneAck>
{
    protected override ChangePosSoulStoneAck Answer(Call call, ChangePosSoulStoneReq request)
    {
        var board = call.Account.Get<GetSoulStoneAck>()._soulStones;
        var answer = new ChangePosSoulStoneAck();
        foreach (var moved in request._soulStones)
        {
            // Only the position is taken from the request. A stone that is not on the board is
            // skipped and missing from the answer.
            if (board.Find(stone => stone._idx == moved._idx) is { } stone)
            {
                (stone._posX, stone._posY) = (moved._posX, moved._posY);
                answer._soulStones.Add(stone);
            }
        }

        return answer;
    }
}

/// <summary>Repeats the rolls that the client has made with one seed.</summary>
public sealed class BuyRandomOption : Rule<BuyRandomOptionReq, BuyRandomOptionAck>
{
    protected override BuyRandomOptionAck Answer(Call call, BuyRandomOptionReq request)
    {
        var type = (RandomOption.eType)request._type;
        // The fame of the legend or skill decides which slots are open; other types are refused.
        var fame = type switch
        {
            RandomOption.eType.Legend when Legends.Owned(call, request._itemId) is var (legend, _) => legend._fame,
            RandomOption.eType.Skill => Skills.Progress(Skills.Owned(call, request._itemId)).Fame,
            _ => throw Refusal.OutOfStep,
        };
        var rules = RandomOptionRules.Of(type, request._itemId) ?? throw Refusal.OutOfStep;
        var all = call.Account.Get<GetRandomOptionAck>()._randomOptions;
        // Slots that are open but not stored yet get a record before the options are gathered, so
        // they take part in this very roll.
        foreach (var slot in rules.GetOpenSlots(fame))
        {
            if (!all.Exists(option => IsOf(option) && option._slot == slot))
            {
                all.Add(new() { type = request._type, _itemId = request._itemId, _slot = slot });
            }
        }

        // In the order in which the slots were first stored: the draws hang on it.
        var options = all.FindAll(IsOf);
        var seed = Seeds.Of(call, RandomSeed.eType.RandomOption);
        var generator = SeededDraws.Generator(seed._seed);
        // The price depends on how many options are locked and is worked out once for all rolls of
        // the request.
        var cost = rules.GetPrice(options.Count(option => option._isLock)) ?? throw Refusal.OutOfStep;
        // A count of zero or less still makes one roll, and MostRolls caps the rest. All rolls
        // draw from the same generator; a new one for each roll would start again from the same
        // seed.
        for (var i = 0; i < Math.Clamp(request._count, 1, BuyRandomOptionReq.MostRolls); i++)
        {
            call.Purse.PayStep(cost);
            SeededDraws.Roll(generator, rules.Pool, options);
        }

        // The seed moves on once per request, however many rolls were made, and goes back with the
        // answer for the client's next rolls.
        seed._seed = SeededDraws.Next(seed._seed);
        return new() { _randomOptions = options, _seed = seed };

        bool IsOf(RandomOption option) => option.type == request._type && option._itemId == request._itemId;
    }
}

public sealed class LockRandomOption : Rule<LockRandomOptionReq, LockRandomOptionAck>
{
    protected override LockRandomOptionAck Answer(Call call, LockRandomOptionReq request)
    {
        var asked = request._randomOption;
        if (call.Account.Get<GetRandomOptionAck>()._randomOptions.Find(option =>
            option.type == asked.type && option._itemId == asked._itemId && option._slot == asked._slot) is { } option)
        {
            // Sets the state that was asked for, unlike the toggle in LockPattern, so repeating
            // the call changes nothing more. An option that is not stored is ignored.
            option._isLock = asked._isLock;
        }

        return new();
    }
}
