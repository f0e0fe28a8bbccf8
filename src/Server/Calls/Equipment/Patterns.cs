/*
 * Finds what the pattern rules work on: the account's own record, its design row and whether a
 * preset wears it.
 */
namespace Brimoth.GameServer;

/// <summary>What the rules of patterns share.</summary>
public static class Patterns
{
    /// <summary>
    /// Matches by _idx alone and returns the stored pattern, so the other fields of a pattern sent
    /// by the client have no effect.
    /// </summary>
    public static Pattern Owned(Call call, Pattern pattern) =>
        call.Account.Get<GetPatternAck>()._list.Find(other => other._idx == pattern._idx) ?? throw new Refusal(Texts.NotOwned);

    public static DesignPattern.Data Row(Pattern pattern) =>
        Call.Table<DesignPattern>().GetData(pattern._designId) ?? throw new Refusal(Texts.NotOwned);

    public static bool IsWorn(Call call, Pattern pattern) => call.Account.Get<GetEquipAck>()._datas
        .Exists(preset => preset._type == (int)Equip.eType.Pattern && preset._equips.Contains(pattern._idx));
}
