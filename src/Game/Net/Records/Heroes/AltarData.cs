namespace Brimoth;

/// <summary>The altar; its level follows from the experience.</summary>
public sealed class AltarData
{
    public long _exp;
}
