using System.Numerics;

namespace Brimoth;

/// <summary>A sum over the last minute, in a ring of one slot a second.</summary>
public sealed class BattleRecordData
{
    private const int _dataCount = 60;

    private readonly BigInteger[] _dataList = new BigInteger[_dataCount];
    private int _index;

    /// <summary>Of the seconds that are over.</summary>
    public BigInteger Sum { get; private set; }

    public void AddRecord(BigInteger amount) => _dataList[_index] += amount;

    /// <summary>A second is over: it enters the sum, and the oldest makes room for the next.</summary>
    public void Calc()
    {
        Sum = _dataList.Aggregate(BigInteger.Add);
        _index = (_index + 1) % _dataCount;
        _dataList[_index] = 0;
    }
}
