namespace Brimoth.GameServer;

/// <summary>Stores the parties sent and the one in use, whose first hero fights.</summary>
public sealed class SetParty : Rule<SetPartyReq, SetPartyAck>
{
    protected override SetPartyAck Answer(Call call, SetPartyReq request)
    {
        var parties = call.Account.Get<GetPartyAck>()._partyList;
        foreach (var party in request._partyList)
        {
            Check(call, party);
            var stored = parties.FindOrAdd(other => other._slot == party._slot, () => new() { _userId = call.User._id, _slot = party._slot });
            stored._charIdxList = [.. party._charIdxList];
        }

        if (!parties.Exists(party => party._slot == request._curSlot))
        {
            throw new Refusal(Texts.UnknownId);
        }

        call.User._partySlot = request._curSlot;
        var worn = call.Account.Get<GetLegendAck>()._legendEquipId;
        ShowHero(call, worn);
        return new() { _partyList = parties, _legendEquipId = worn };
    }

    private static void Check(Call call, Party party)
    {
        if (party._slot is < 1 or > Party._maxPartySlot || party._charIdxList.Count is < 1 or > Party._maxCharacterSlot)
        {
            throw new Refusal(Texts.UnknownId);
        }

        var owned = call.Account.Get<GetCharactersAck>()._chars.Select(static hero => hero._idx).ToHashSet();
        if (!party._charIdxList.TrueForAll(owned.Remove))
        {
            throw new Refusal(Texts.NotOwned);
        }
    }

    /// <summary>The skin worn makes way for one of the new hero's own, unless it shows nobody in particular.</summary>
    private static void ShowHero(Call call, List<int> worn)
    {
        if (AccountBonuses.FindBattleHero(call.Account, call.User._partySlot)?.GetDesignCharacter() is not { } hero
            || worn.Exists(id => ShownBy(id) is { } shown && (shown.Count == 0 || IsOwn(id))))
        {
            return;
        }

        worn.RemoveAll(id => ShownBy(id) is not null);
        if (call.Account.Get<GetLegendAck>()._legendList.Find(legend => IsOwn(legend._legendId)) is { } own)
        {
            worn.Add(own._legendId);
        }

        bool IsOwn(int legendId) => ShownBy(legendId)?.Intersect(hero._feature).Any() == true;
    }

    /// <summary>The features of whom the skin shows; null when the legend is no skin.</summary>
    private static List<int>? ShownBy(int legendId) =>
        Call.Table<DesignLegend>().GetData(legendId) is { _category: DesignLegend.Data.Category.Normal, _characterId: > 0 and var id }
            ? Call.Table<DesignCharacter>().GetData(id)?._feature
            : null;
}
