namespace Brimoth;

/// <summary>The player's parties. The first hero of the one in use fights; combat power is that hero's.</summary>
public sealed partial class PartyManager : Manager<PartyManager>
{
    private readonly Dictionary<int, Party> _partyList = [];
    private long _waitingIdx;

    /// <summary>Chosen during a fight that can't change its hero: he takes over as it ends. Null when nobody waits.</summary>
    public Character? WaitingHero => Global.Instance._inventory._char.Get(_waitingIdx);

    /// <summary>Whoever began a fight against a boss, in a tower or for a guild also ends it.</summary>
    private static bool IsFightBound => MainScene.CurrentBattle is { Rules.PaysKills: false };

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

    public bool IsFighting(Character hero) => GetCurrentParty()?._charIdxList is [var first, ..] && first == hero._idx;

    /// <summary>
    /// This hero fights from now on, or as soon as the running fight is over. Choosing the one who fights takes back a choice
    /// that waits.
    /// </summary>
    public void ChooseHero(Character hero, UIButton? button = null)
    {
        _waitingIdx = 0;
        if (IsFighting(hero))
        {
            return;
        }

        if (IsFightBound)
        {
            _waitingIdx = hero._idx;
            SceneDirector.GetCurScene()?.InvokeUpdateInventory();
            return;
        }

        // The hero who earned them also rolls their rewards.
        BattleRewardManager.Instance.RewardRequest();
        Send(hero, button);
    }

    /// <summary>The fight is over: whoever waits takes his place, unless the session has ended too.</summary>
    public void SendWaitingHero()
    {
        var hero = WaitingHero;
        _waitingIdx = 0;
        if (hero is not null && WebConnector.IsActive())
        {
            Send(hero, button: null);
        }
    }

    private void Send(Character hero, UIButton? button)
    {
        var call = WebConnector.Add<WWWSetParty>();
        call._callBack = static www =>
        {
            if (www.IsApplied)
            {
                // The guild and the rankings see the new combat power at once.
                PlayTimeMission.Instance.UpdateBattleStat(Util.GetCurrentTime(), isForce: true);
            }
        };
        call.Send(
            req =>
            {
                req._curSlot = GetCurrentPartySlot();
                req._partyList = [new() { _userId = Global.Instance._User._id, _slot = req._curSlot, _charIdxList = LedBy(hero._idx) }];
            },
            button);
    }

    /// <summary>The party in use with another hero in front; if he was in it, he changes places with the one before.</summary>
    private List<long> LedBy(long heroIdx)
    {
        List<long> heroes = [.. GetCurrentParty()?._charIdxList ?? []];
        if (heroes.Count == 0)
        {
            return [heroIdx];
        }

        var place = heroes.IndexOf(heroIdx);
        if (place > 0)
        {
            heroes[place] = heroes[0];
        }

        heroes[0] = heroIdx;
        return heroes;
    }
}
