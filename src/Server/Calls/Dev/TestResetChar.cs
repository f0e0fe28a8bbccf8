namespace Brimoth.GameServer;

/// <summary>The heroes of the party stay, at their first level: an account without any could not be played.</summary>
public sealed class TestResetChar : DevRule<TestResetCharReq, TestResetCharAck>
{
    protected override TestResetCharAck Change(Call call, TestResetCharReq request)
    {
        var party = call.Account.Get<GetPartyAck>()._partyList.SelectMany(party => party._charIdxList).ToHashSet();
        var heroes = call.Account.Get<GetCharactersAck>()._chars;
        heroes.RemoveAll(hero => !party.Contains(hero._idx));
        heroes.ForEach(hero => (hero._level, hero._grade, hero._enchantLevel) = (1, 1, 0));
        return new();
    }
}
