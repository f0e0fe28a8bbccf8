namespace Brimoth;

/// <summary>The heroes of one party, in order.</summary>
public sealed class Party
{
    public int _userId;
    public int _slot;
    public List<long> _charIdxList = [];

    public const int _useCharacterSlot = 9;
    public const int _maxCharacterSlot = 10;
    public const int _maxPartySlot = 8;
}
