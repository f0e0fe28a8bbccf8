/*
 * Counts kills in a ring of sixty one-second slots, so a kill enters the count only once its
 * second is over.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>The kills of the last minute.</summary>
public sealed class BattleKillRecord : BattleWindowRecord
{
    private BattleRecordData _dataList = new();

    public BigInteger _killCount => _dataList.Sum;

    public void AddKill() => _dataList.AddRecord(1);

    public void Clear()
    {
        _dataList = new();
        Restart();
    }

    protected override void Calc() => _dataList.Calc();
}
