/*
 * Turns a blank account into one that can be played. Fill sets the user's basic fields, reserves a
 * name, gives the goods and heroes named in the game config, and goes on to the party, skill
 * presets, a weapon, the first waves, seeds, the first guide mission and the welcome mail. It is
 * meant to run once for an account: the steps append without looking at what is there, so a second
 * run would add another party and repeat the gifts.
 */
using System.Globalization;

namespace Brimoth.GameServer;

/// <summary>What everybody begins with.</summary>
public static class NewAccount
{
    /// <summary>
    /// GiveSkill uses it for the active slots and again for the passive ones, which makes 10 + 10 =
    /// 20 presets.
    /// </summary>
    private const int ActivePresets = 10;
    private const int InventoryPlaces = 1000;

    /// <summary>Together at most ten letters, so that a number fits behind them.</summary>
    private static readonly (string[] First, string[] Last) _englishNames = (
    [
        "Dusky", "Merry", "Brave", "Lucky", "Swift", "Jolly", "Mossy", "Amber", "Noble", "Sunny", "Misty", "Witty", "Quick", "Rosy",
        "Bold", "Cosy", "Kind", "Wild", "Early",
    ],
    [
        "Otter", "Robin", "Fox", "Wren", "Hare", "Ember", "Finch", "Maple", "Heron", "Lark", "Acorn", "Newt", "Raven", "Bear", "Fern",
        "Owl", "Moth", "Toad", "Lynx", "Pike",
    ]);

    private static readonly (string[] First, string[] Last) _koreanNames = (
    [
        "용감한", "느긋한", "재빠른", "다정한", "씩씩한", "포근한", "졸린", "똑똑한", "수줍은", "든든한", "명랑한", "반가운", "배고픈", "부지런한",
    ],
    [
        "수달", "여우", "토끼", "왜가리", "종달새", "도토리", "까마귀", "곰", "올빼미", "두꺼비", "고슴도치", "다람쥐", "나방", "고사리",
    ]);

    public static void Fill(Call call)
    {
        var account = call.Account;
        var user = call.User;
        user._id = account.Id;
        user._createTime = call.Now;
        user._level = 1;
        user._partySlot = 1;
        user._itemInvenMax = user._charInvenMax = InventoryPlaces;
        user._name = call.NewName = FreeName(call);
        account.Notes._offlineTime = call.Now;

        // Types and values are paired by position, and the surplus of a longer list is dropped:
        // three types with two values give two items.
        foreach (var (item, count) in Numbers("default_itemType").Zip(Numbers("default_itemValue")))
        {
            call.Purse.Gain((int)item, count);
        }

        // ToList makes AddHero run here for each hero; a lazy sequence would add just the one that
        // Take(1) asks for below.
        var heroes = Numbers("default_character").Select(hero => call.AddHero((int)hero)._idx).ToList();
        account.Get<GetPartyAck>()._partyList.Add(new() { _userId = user._id, _slot = 1, _charIdxList = [.. heroes.Take(1)] });

        GiveSkill(account);
        GiveWeapon(call);
        call.Stages.GiveFirstWaves();
        account.Get<GetRandomSeedAck>()._randomSeed = 1;
        account.Get<GetRandomSeedAck>()._randomSeeds =
        [
            new() { type = (int)RandomSeed.eType.KeepMark, _seed = 1 },
            new() { type = (int)RandomSeed.eType.RandomOption, _seed = 1 },
        ];
        account.Get<GetMissionAck>()._guideMission._missionId = Call.Table<DesignGuideMission>()._data.FirstOrDefault()?._id ?? 0;
        foreach (var mail in call.Definitions.Lists.WelcomeMail)
        {
            call.Mail(mail);
        }
    }

    /// <summary>
    /// A part that is not a whole number throws, which stops Fill.
    /// </summary>
    private static IEnumerable<long> Numbers(string key) =>
        UtilXml.Split(TableManager.GameConfig(key)).Select(text => long.Parse(text, CultureInfo.InvariantCulture));

    /// <summary>A name to go by until the player chooses his own: "MerryOtter", and "MerryOtter2" when there is one.</summary>
    private static string FreeName(Call call)
    {
        var (firstNames, lastNames) = call.Language == SupportLanguage.Language.Korean ? _koreanNames : _englishNames;
        var first = firstNames[Util.Next(firstNames.Length)];
        var last = lastNames[Util.Next(lastNames.Length)];
        var name = first + last;
        // The test is also the reservation, so the loop ends with a name that already belongs to
        // the player.
        for (var number = 2; !call.TryReserveName(name); number++)
        {
            name = $"{first}{last}{number}";
        }

        return name;
    }

    /// <summary>Twenty presets, the first active one with the first skill there is.</summary>
    public static void GiveSkill(Account account)
    {
        var skills = account.Get<GetSkillAck>();
        skills._skillEquipList =
        [
            .. Enumerable.Range(1, ActivePresets).Concat(Enumerable.Range(SkillEquip.PASSIVE_SLOT_INDEX + 1, ActivePresets))
                .Select(slot => new SkillEquip { _slot = slot, _skillIds = [.. new int[DesignCharacterSkill._skillEquip]] }),
        ];
        // Without the table or an active skill in it, the presets are still there, with zeros in
        // their places.
        if (TableManager.Get<DesignCharacterSkill>()?.GetList(DesignCharacterSkill.Data.Category.Active) is [var first, ..])
        {
            skills._skillList.Add(new() { _skillId = first._skillId, level = 1 });
            // Index 0 is slot 1, since the active slots come first in the list.
            skills._skillEquipList[0]._skillIds[0] = first._skillId;
        }
    }

    private static void GiveWeapon(Call call)
    {
        // Picks the row with the lowest slot grade; without a weapon list nothing is given.
        var weapons = Call.Table<DesignEquipment>().FindSlotList(DesignEquipment.Data.Slot.Weapon);
        if (weapons?.MinBy(row => row._slotGrade) is { } weapon)
        {
            call.Purse.Gain(weapon._itemId, 1);
            call.Account.Get<GetEquipmentAck>()._equipmentEquip.Add(new() { _slot = weapon._slot, _itemId = weapon._itemId });
        }
    }
}
