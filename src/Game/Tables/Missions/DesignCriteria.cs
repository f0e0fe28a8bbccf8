/*
 * Loads the kinds of goal and prepares their descriptions for formatting. A translated text mixes
 * numbered placeholders such as "{0}" with named ones such as "{stage}"; CalcDescription gives the
 * named ones numbers too and records, at the same positions, what each argument means. GetData
 * does this before it returns a row, so a change of language is picked up at the next lookup.
 * Callers can then fetch the text, ask ToStringArg for the words at each index and format the two
 * together.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Brimoth;

/// <summary>The kinds of goal that missions and achievements set, and the texts that describe them.</summary>
public sealed partial class DesignCriteria : Table<DesignCriteria.Data>
{
    /// <summary>
    /// Rows taken straight from here skip CalcDescription, so their description may be empty or in
    /// an earlier language; GetData avoids that.
    /// </summary>
    public Dictionary<int, Data> _dicData = [];

    /// <summary>
    /// Passes through the overload below, so the description is refreshed here too.
    /// </summary>
    public Data? GetData(Data.TYPE type) => GetData((int)type);

    /// <summary>With its description in the current language.</summary>
    public Data? GetData(int type)
    {
        if (_dicData.TryGetValue(type, out var row))
        {
            // Done at each lookup because the language may have changed since the last one; it
            // returns at once when the text is the same.
            row.CalcDescription();
            return row;
        }

        Log.Normal($"No Data Criteria - {type}");
        return null;
    }

    /// <summary>
    /// The cast is unchecked: an id without a member in TYPE still appears, as a bare number.
    /// </summary>
    public List<Data.TYPE> GetTypeList() => _data.ConvertAll(row => (Data.TYPE)row._id);

    public override void CalcData() => _dicData = IndexBy(row => row._id);

    protected override Data Read(RowReader row) => new(row);

    public sealed partial class Data(RowReader r)
    {
        /// <summary>
        /// Marks an argument that is shown as a plain number. ToStringArg has no case for it, so it
        /// reaches the default one.
        /// </summary>
        private const string Number = "{int}";

        /// <summary>In the order in which they are looked for.</summary>
        private static readonly string[] Tokens =
        [
            "{monster}", "{item}", "{world}", "{stage}", "{gacha}", "{upgrade}", "{upgradetype}", "{itemgrade}", "{equipment}",
            "{skillgrade}", "{skillfame}", "{skill}", "{relic}", "{legend}", "{legendfame}", "{facility}", "{grade}",
        ];

        public readonly int _id = r.Int("id");

        /// <summary>A text with placeholders such as "{stage}" and "{0}".</summary>
        public readonly int _description = r.Int("description");

        /// <summary>The same without its grade, for when everything is of that grade or better. 0 where no grade is asked for.</summary>
        public readonly int _anyGradeDescription = r.Int("anyGradeDescription");

        /// <summary>A format for the progress, or "unit".</summary>
        public readonly string _value = r.Text("value");

        /// <summary>1: progress of this kind counts at once, for its screen is open meanwhile.</summary>
        public readonly int _isInstanceApply = r.Int("isInstanceApply");

        /// <summary>
        /// Text and arguments are kept in one object and replaced together, so the numbers in the
        /// text fit the list. Until the first CalcDescription there are no arguments.
        /// </summary>
        private Template _template = new("", "", []);

        /// <summary>
        /// A member's number has to equal the id of its row, since lookups cast it to int. The
        /// numbers have gaps, such as 8 to 10, so a new member needs an explicit value.
        /// </summary>
        public enum TYPE
        {
            None = 0,
            Lv = 1,
            Monster_Kill = 2,
            Monster_Kill_Target = 3,
            Reward_Count_Target = 4,
            Item_Use = 5,
            Ruby_Get = 6,
            Ruby_Use = 7,
            Buy_Item = 8,
            PlayTime = 10,
            StageIn_Target = 11,
            StageClear_Target = 12,
            WorldIn_Target = 13,
            WorldClear_Target = 14,
            Guild_Join = 15,
            Guild_Shop_In = 16,
            Gatcha_Buy = 17,
            GatchaStepUp_Buy_Target = 18,
            BattleTotalStat_NotUse = 19,
            Buy_ShopItem = 20,
            Buy_ShopCategory = 21,
            StageClear_Target2 = 22,
            Stat_LevelUp_Type = 23,
            Stat_LevelUp_Target = 24,
            Stat_Level_Target = 25,
            Stat_RandomOption = 26,
            Get_Item_Target = 27,
            Open_Town = 28,
            StageClear_Target3 = 29,
            Equip_LevelUp = 31,
            Equip_GradeUp = 32,
            Weapon_Grade_Count_Target = 33,
            Weapon_Grade_Level_Target = 34,
            Armor_Grade_Count_Target = 35,
            Armor_Grade_Level_Target = 36,
            Accessory_Grade_Count_Target = 37,
            Accessory_Grade_Level_Target = 38,
            Equip_Mount_Target = 39,
            Equip_Mount_Type_Target = 40,
            Equip_GradeUp_Target = 41,
            Equip_LevelUp_Target = 42,
            Artifact_Search = 43,
            TownLevelUp = 46,
            TownFacilityLevelUp_Target = 47,
            Skill_Count = 51,
            Skill_LevelUp = 52,
            Skill_FameUp = 53,
            Skill_Grade_Count_Target = 54,
            Skill_LevelUp_Count_Target = 55,
            Skill_FameUp_Count_Target = 56,
            Skill_LevelUp_Target = 57,
            Skill_Amount = 58,
            Skill_Use = 59,
            Relic_Get = 61,
            Relic_LevelUp = 62,
            Relic_LevelUp_Target = 63,
            Relic_LevelUp_Count = 64,
            Collection_LevelUp = 65,
            PowerStone_LevelUp = 68,
            PowerStone_LevelUp_Count = 69,
            Skin_Count = 72,
            Skin_LevelUp = 73,
            Skin_LevelUp_Count = 74,
            Skin_LevelUp_Count_Target = 75,
            Skin_FameUp = 76,
            Skin_FameUp_Count = 77,
            Skin_FameUp_Target = 78,
            KeepMark_LevelUp = 79,
            LoginDayCount = 81,
            AccountAccept = 82,
            RankingConfirm = 83,
            OpenLounge = 84,
            OpenTrial = 85,
            Promotion_Try = 86,
            AdsBuff = 87,
            AdsShow = 88,
            OpenAdsPopup = 89,
            OpenSkillMastery = 90,
            TryWorldBoss = 91,
            GetWorldBossReward = 92,
            GetSoulStone = 93,
            AutoSoulStone = 94,
            Have_Item_Target = 95,
            GuildBattle_Try = 96,
            Altar_LvUpCount = 101,
            Altar_ScoreCount = 102,
            Pattern_Equip = 111,
            Pattern_Dungeon_Reward = 112,
            Pattern_Get_Target = 113,
            Pattern_MergeCount = 114,
            Pattern_LvUpCount = 115,
            Pattern_Check = 116,
            Pet_Get = 117,
            Pet_Lvup = 118,
            Skin_FameUp2 = 121,
            Skin_FameUp_Target2 = 122,
            Skin_RandomOption = 123,
            Skin_RandomOption_Target = 124,
        }

        /// <summary>The kind of argument that each placeholder of <see cref="GetReplaceDescription"/> takes.</summary>
        public IReadOnlyList<string> _needArg => _template.Arguments;

        public string _replaceDescription => _template.Text;

        public int GetNeedArgCount() => _needArg.Count;

        /// <summary>
        /// An index outside the list gives "", which lets ToStringArg fall back to the plain number
        /// instead of throwing.
        /// </summary>
        public string GetNeedArg(int index) => index >= 0 && index < _needArg.Count ? _needArg[index] : "";

        /// <summary>-1 when the description has no such placeholder.</summary>
        public int FindArg(string token)
        {
            // Compares the whole token with its braces, so "{upgrade}" does not match
            // "{upgradetype}". A named token is listed once at most, while "{int}" may repeat, and
            // then the first place is returned.
            for (var i = 0; i < _needArg.Count; i++)
            {
                if (_needArg[i] == token)
                {
                    return i;
                }
            }

            return -1;
        }

        public string GetReplaceDescription() => _replaceDescription;

        /// <summary>Renumbers the placeholders of the description after a change of language.</summary>
        public void CalcDescription()
        {
            var source = Texts.Get(_description);
            // Compares the instance, not the characters, which costs next to nothing on each
            // lookup. An equal text in another instance merely leads to a rebuild with the same
            // result.
            if (ReferenceEquals(source, _template.Source))
            {
                return;
            }

            var (text, arguments) = (source, new List<string>());
            // Numbers already in the text keep their places, so they are counted before the loop
            // adds new ones that the pattern would also match. Each occurrence counts: the text
            // has to use "{0}", "{1}" and so on once each and without gaps, or the positions below
            // no longer fit.
            arguments.AddRange(PlainPlaceholder().Matches(text).Select(_ => Number));
            arguments.AddRange(FormattedPlaceholder().Matches(text).Select(_ => Number));
            // The order of Tokens decides the numbers, not the order in the text: "{item} from
            // {monster}" becomes "{1} from {0}", with the monster as argument 0. Moving a token in
            // the array therefore changes which argument goes where.
            foreach (var token in Tokens)
            {
                if (text.Contains(token, StringComparison.Ordinal))
                {
                    // The count is the next free index, so it is read before the token is added.
                    // "Clear {stage} {0} times" has one argument so far and becomes "Clear {1} {0}
                    // times", with the list "{int}", "{stage}". A token that occurs twice gets the
                    // same number in both places.
                    text = text.Replace(token, $"{{{arguments.Count.ToString(CultureInfo.InvariantCulture)}}}", StringComparison.Ordinal);
                    arguments.Add(token);
                }
            }

            // Keeps the source as received, before the replacements, for the comparison at the
            // next call.
            _template = new(source, text, arguments);
        }

        /// <summary>
        /// Matches a single digit, so "{10}" would not be counted.
        /// </summary>
        [GeneratedRegex(@"\{[0-9]\}")]
        private static partial Regex PlainPlaceholder();

        /// <summary>"{0:N0}", or a count with its singular and plural.</summary>
        [GeneratedRegex(@"\{[0-9]:(N[0-9]|[^{}]*\|[^{}]*)\}")]
        private static partial Regex FormattedPlaceholder();

        /// <summary>
        /// Arguments[i] is the kind of value that "{i}" in Text takes.
        /// </summary>
        private sealed record Template(string Source, string Text, List<string> Arguments);
    }
}
