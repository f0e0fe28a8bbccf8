namespace Brimoth;

/// <summary>
/// Rolls the options of one legend or skill ahead of the server, and reports the rolls in batches. The server repeats a batch
/// with one seed and with the locks that it has then, so a seed is drawn only by a batch's first roll, and a batch is sent
/// before any lock changes.
/// </summary>
public sealed class RandomOptionRoller(RandomOption.eType type, int itemId, int fame)
{
    /// <summary>Rerolling an option of this grade or better needs a confirmation.</summary>
    private const int WarningGrade = 5;

    private Xorshift? _randomFunc;
    private int _randomOptionCount;

    public RandomOptionRules Rules { get; } = RandomOptionRules.Of(type, itemId)
        ?? throw new KeyNotFoundException($"There is no {type} {itemId} with random options.");

    /// <summary>The price of the next roll.</summary>
    public OrderedDictionary<int, long>? Price => Rules.GetPrice(Manager.LockCount(type, itemId));

    /// <summary>That of a roll with all open slots but one locked.</summary>
    public OrderedDictionary<int, long>? HighestPrice => Rules.GetPrice(Rules.GetOpenSlots(fame).Count() - 1);

    public bool IsAllLocked => Manager.LockCount(type, itemId) >= Rules.GetOpenSlots(fame).Count();

    public bool HasOpenSlot => Rules.GetOpenSlots(fame).Any();

    public bool HasOptions => Manager.GetList(type, itemId) is [_, ..];

    public bool HasFullSet => Manager.IsActiveHaveEffect(type, itemId);

    /// <summary>
    /// What a roll could destroy: the grade of the best unlocked option, if that is a rare one, or a full set, which is worth more.
    /// 0 for nothing of value.
    /// </summary>
    public int Risk => IsAllLocked ? 0
        : HasFullSet ? int.MaxValue
        : Unlocked.Select(option => option.GetDesignRandomOptionMagic()?.magicGrade ?? 0).DefaultIfEmpty().Max() is >= WarningGrade and var grade
            ? grade
            : 0;

    public IEnumerable<RandomOption> Unlocked => Manager.GetList(type, itemId)?.Where(option => !option._isLock) ?? [];

    private static RandomOptionManager Manager => RandomOptionManager.Instance;

    public bool IsOpen(int slot) => Rules.GetOpenSlots(fame).Contains(slot);

    public RandomOption? GetOption(int slot) => Manager.GetData(type, itemId, slot);

    /// <summary>False, and nothing changed, when there is nothing to roll or too little to pay with.</summary>
    public bool Roll()
    {
        if (IsAllLocked || Rules.Pool.Sum(magic => magic.seed) < 1 || Price is not { } price)
        {
            return false;
        }

        if (_randomOptionCount >= BuyRandomOptionReq.MostRolls)
        {
            RequestAsync();
        }

        if (!HoldToLevel.TryBook(price))
        {
            return false;
        }

        EmptySlot();
        _randomFunc ??= SeededDraws.Generator(Global.Instance.GetRandomSeeds(RandomSeed.eType.RandomOption));
        SeededDraws.Roll(_randomFunc, Rules.Pool, Unlocked);
        Manager.UpdateContentsFunction();
        _randomOptionCount++;

        SoundManager.Instance.PlayBattleSE("Sound/SE/", "SE_Roll", isCrowd: false);
        return true;
    }

    /// <summary>Sends the rolls that are not sent yet, if there are any.</summary>
    public void RequestAsync(UIButton? button = null)
    {
        if (_randomOptionCount > 0)
        {
            var count = _randomOptionCount;
            (_randomOptionCount, _randomFunc) = (0, null);
            WebConnector.Add<WWWBuyRandomOption>().Send(req => (req._type, req._itemId, req._count) = ((int)type, itemId, count), button);
        }
    }

    /// <param name="answered">Runs after any answer; a refused change is taken back by then.</param>
    public void SetLock(RandomOption option, bool isLock, Action answered, UIButton? button = null)
    {
        RequestAsync();
        option._isLock = isLock;
        var call = WebConnector.Add<WWWLockRandomOption>();
        call._callBack = _ =>
        {
            if (!call.IsApplied)
            {
                option._isLock = !isLock;
            }

            answered();
        };

        // A copy: the record may change again while the request waits in the queue.
        call.Send(req => req._randomOption = option.Copy(), button);
    }

    /// <summary>Gives each open slot a record, so that a roll can fill it.</summary>
    private void EmptySlot()
    {
        foreach (var slot in Rules.GetOpenSlots(fame).Where(slot => GetOption(slot) is null))
        {
            Manager.SetData(new() { type = (int)type, _itemId = itemId, _slot = slot }, contentsFunctionDataUpdate: false);
        }
    }
}
