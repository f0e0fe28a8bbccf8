/*
 * Replaces the sent parties in the account, switches to the chosen slot and, when that changes the
 * hero who fights, swaps the worn skin. Each party is checked before it is stored. FindHero is
 * called before and after the change to compare the two, and ChangeSkin edits the worn list that
 * goes into the answer.
 */
namespace Brimoth.GameServer;

/// <summary>Stores the parties sent and the one in use, whose first hero fights.</summary>
public sealed class SetParty : Rule<SetPartyReq, SetPartyAck>
{
    protected override SetPartyAck Answer(Call call, SetPartyReq request)
    {
        // Must be read before parties or slot change, since FindHero depends on both.
        var before = FindHero(call);
        var parties = call.Account.Get<GetPartyAck>()._partyList;
        foreach (var party in request._partyList)
        {
            Check(call, party);
            var stored = parties.FindOrAdd(other => other._slot == party._slot, () => new() { _userId = call.User._id, _slot = party._slot });
            // A copy, so the stored party doesn't share its list with the request.
            stored._charIdxList = [.. party._charIdxList];
        }

        // Checked after storing, so a slot sent in this same request can be chosen.
        if (!parties.Exists(party => party._slot == request._curSlot))
        {
            throw new Refusal(Texts.UnknownId);
        }

        call.User._partySlot = request._curSlot;
        var worn = call.Account.Get<GetLegendAck>()._legendEquipId;
        if (FindHero(call) is { } hero && hero._id != before?._id)
        {
            ChangeSkin(call, before?._id ?? 0, hero, worn);
        }

        return new() { _partyList = parties, _legendEquipId = worn };
    }

    private static void Check(Call call, Party party)
    {
        if (party._slot is < 1 or > Party._maxPartySlot || party._charIdxList.Count is < 1 or > Party._maxCharacterSlot)
        {
            throw new Refusal(Texts.UnknownId);
        }

        var owned = call.Account.Get<GetCharactersAck>()._chars.Select(static hero => hero._idx).ToHashSet();
        // Remove succeeds once per hero, so this refuses unowned heroes and repeats alike: in 4, 4
        // the second 4 is already gone.
        if (!party._charIdxList.TrueForAll(owned.Remove))
        {
            throw new Refusal(Texts.NotOwned);
        }
    }

    private static DesignCharacter.Data? FindHero(Call call) =>
        AccountBonuses.FindBattleHero(call.Account, call.User._partySlot)?.GetDesignCharacter();

    /// <summary>A skin that shows somebody else makes way for what the new hero wore when another last took his place.</summary>
    private static void ChangeSkin(Call call, int leaverId, DesignCharacter.Data hero, List<int> worn)
    {
        var skins = call.Account.Get<Wardrobe>()._skins;
        // Find gives 0 when no skin is worn, and that 0 is remembered for the leaver too.
        var skin = skins[leaverId] = worn.Find(static id => ShownBy(id) is not null);
        // A skin stays on if it shows a character without features or one sharing a feature with
        // the new hero.
        if (ShownBy(skin) is { Count: 0 } || IsOwn(skin))
        {
            return;
        }

        worn.Remove(skin);
        // A hero with no entry yields 0; a remembered skin returns only if it shows the hero
        // himself.
        if (skins.GetValueOrDefault(hero._id) is var own && IsOwn(own))
        {
            worn.Add(own);
        }

        bool IsOwn(int legendId) => ShownBy(legendId)?.Intersect(hero._feature).Any() == true;
    }

    /// <summary>The features of whom the skin shows; null when the legend is no skin.</summary>
    private static List<int>? ShownBy(int legendId) =>
        Call.Table<DesignLegend>().GetData(legendId) is { _category: DesignLegend.Data.Category.Normal, _characterId: > 0 and var id }
            ? Call.Table<DesignCharacter>().GetData(id)?._feature
            : null;
}
