/*
 * Stores potentials per hero design and hands each change of them on to the owned hero.
 * SetMagicList and SetMagic both write through Put, which replaces the entry of a position and
 * then gives the hero the new list of ids. SetLockMagic edits the stored entry directly and leaves
 * the hero alone.
 */
using Magic = Brimoth.GetCharacterMagicAck.CharacterMagic;

namespace Brimoth;

/// <summary>The potentials of each hero, by its design: one in each position, which may be locked.</summary>
public sealed class CharacterMagicManager
{
    private readonly Dictionary<int, List<Magic>> _dicMagicData = [];

    public void Clear() => _dicMagicData.Clear();

    /// <summary>
    /// Merges into what is stored: positions missing from the list stay, and a null list changes
    /// nothing.
    /// </summary>
    public void SetMagicList(List<Magic>? list)
    {
        foreach (var magic in list ?? [])
        {
            Put(magic);
        }
    }

    /// <summary>New potentials; a position keeps its lock.</summary>
    public void SetMagic(int characterID, List<AssignCharacterMagicAck.CharacterMagic>? list)
    {
        foreach (var assigned in list ?? [])
        {
            // The old lock is read before Put removes the entry. A position that held nothing
            // starts unlocked.
            Put(new()
            {
                designID = assigned.designID,
                characterID = characterID,
                positionNo = assigned.positionNo,
                isLocked = GetMagicData(characterID, assigned.positionNo, out var before) && before.isLocked,
            });
        }
    }

    /// <summary>A lock changes no bonus.</summary>
    public void SetLockMagic(int characterId, int positionNo, bool isLock)
    {
        if (GetMagicList(characterId) is { } list && list.FindIndex(magic => magic.positionNo == positionNo) is >= 0 and var index)
        {
            // The with expression makes a changed copy, so it has to be written back into the
            // list.
            list[index] = list[index] with { isLocked = isLock };
        }
    }

    public bool GetMagicData(int characterId, int positionNo, out Magic entry)
    {
        // An unknown hero and an empty position both end as -1, which gives false and a default
        // entry.
        var index = GetMagicList(characterId)?.FindIndex(magic => magic.positionNo == positionNo) ?? -1;
        entry = index >= 0 ? GetMagicList(characterId)![index] : default;
        return index >= 0;
    }

    public List<Magic>? GetMagicList(int characterId) => _dicMagicData.GetValueOrDefault(characterId);

    public List<int> GetMagicIdList(int characterId) => GetMagicList(characterId)?.ConvertAll(static magic => magic.designID) ?? [];

    public int GetLockCount(int characterId) => GetMagicList(characterId)?.Count(static magic => magic.isLocked) ?? 0;

    private void Put(Magic magic)
    {
        if (!_dicMagicData.TryGetValue(magic.characterID, out var list))
        {
            _dicMagicData[magic.characterID] = list = [];
        }

        // Removing first keeps one entry per position. The new one goes to the end, so the list
        // isn't sorted by position.
        list.RemoveAll(other => other.positionNo == magic.positionNo);
        list.Add(magic);
        // If the player owns no hero of this design, only the dictionary changes.
        Global.Instance._inventory._char._list.Values.FirstOrDefault(hero => hero._designId == magic.characterID)?
            .SetMagicList(GetMagicIdList(magic.characterID));
    }
}
