namespace Brimoth;

/// <summary>The player's parties. The first hero of the one in use fights; combat power is that hero's.</summary>
public sealed partial class PartyManager
{
    private static PartyManager? _instance;

    private readonly Dictionary<int, Party> _partyList = [];

    public static PartyManager Instance => _instance ??= new PartyManager();

    public void SetParty(List<Party> list)
    {
        _partyList.Clear();
        list.ForEach(SetParty);
    }

    public void SetParty(Party party) => _partyList[party._slot] = party;

    public Party? GetParty(int slot) => _partyList.GetValueOrDefault(slot);

    public int GetCurrentPartySlot() => Global.Instance._User._partySlot;

    public Party? GetCurrentParty() => GetParty(GetCurrentPartySlot());

    /// <summary>How many of its heroes the player owns.</summary>
    public int GetPartyPlayer(int slot) =>
        GetParty(slot)?._charIdxList.Count(static idx => Global.Instance._inventory._char.Get(idx) is not null) ?? 0;

    /// <summary>The battle hero; null when the first place is empty or its hero is not owned.</summary>
    public Character? GetCurrentPartyBattleCharacter()
    {
        if (GetCurrentParty()?._charIdxList is not [var first, ..] || Global.Instance._inventory._char.Get(first) is not { } hero)
        {
            return null;
        }

        hero._isUser = true;
        return hero;
    }
}
