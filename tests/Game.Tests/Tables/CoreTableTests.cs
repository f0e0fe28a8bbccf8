/*
 * Checks how the design tables answer lookups: settings, texts, descriptions of bonuses and
 * conditions, team levels, local times, word filters, player codes and the loading of whole
 * documents. A test puts a few XML rows into the tables through TestTables.Add or Config, then
 * asks TableManager or the table itself and compares results, log lines and exceptions. Tables and
 * Log.Output are static, so the constructor and Dispose both reset them around a test. Some tests
 * also call TestTables.Finish, which runs the checks that need more than one table.
 */
using System.Numerics;

namespace Brimoth.Game.Tests;

public sealed class CoreTableTests : IDisposable
{
    /// <summary>
    /// Catches what the tables log during one test. xUnit builds a new instance for each test, so
    /// it starts empty and the assertions can compare whole lists of lines.
    /// </summary>
    private readonly GameLog _log = new();

    public CoreTableTests()
    {
        Log.Output = _log;
        TestTables.Clear();
    }

    /// <summary>
    /// Runs after a failed test too, so neither the captured log nor the test's rows reach the next
    /// test.
    /// </summary>
    public void Dispose()
    {
        Log.Output = new ConsoleLog();
        TestTables.Clear();
    }

    // ---- Configuration

    [Fact]
    public void Configuration_gives_numbers_texts_and_defaults()
    {
        // A blank value gives the default 5 silently, while "abc" gives it with an error line.
        // Halves round to the even number: 2.5 becomes 2 and 3.5 becomes 4. "1,000" is read with
        // its group separator, and a text keeps its outer spaces.
        Config(("k", " "), ("word", "abc"), ("half", "2.5"), ("half2", "3.5"), ("grouped", "1,000"), ("text", " x "), ("empty", ""));
        Assert.Equal((5, 5, 2, 4, 1000), (Int("k"), Int("word"), Int("half"), Int("half2"), Int("grouped")));
        Assert.Equal(["no Numberic word - System.Int32"], _log.Errors);
        Assert.Equal(2.5, TableManager.GameConfig("half", 1.0));
        Assert.Equal((" x ", "d"), (TableManager.GameConfig("text", "d"), TableManager.GameConfig("none", "d")));

        var table = TableManager.Require<DesignGameConfig>();
        // Emptied so that indexes 0 and 1 below are the lines of GetGameConfigInt, the first call,
        // whatever the lookups above have logged.
        _log.Infos.Clear();
        // Asked without a default, a missing key gives 0 as an int but 1 as a float or a decimal.
        Assert.Equal((0, 1f, 1.0m), (table.GetGameConfigInt("none"), table.GetGameConfigFloat("none"), table.GetGameConfigDecimal("none")));
        Assert.Equal("No Data - DesignGameConfig.GetData - none", _log.Infos[0]);
        Assert.Equal("No Data - DesignGameConfig.GetGameConfigInt - none", _log.Infos[1]);
        // A key that is present but empty does not count as missing: here it throws instead of
        // giving 0.
        Assert.Throws<FormatException>(() => table.GetGameConfigInt("empty"));
        static int Int(string key) => TableManager.GameConfig(key, 5);
    }

    [Fact]
    public void Configuration_fields_are_read_once()
    {
        // The first USER_NAME_LENGTH wins, and the second, which is not a number, does no harm.
        // Keys without a row keep their defaults, such as 2 for the minimum length.
        var table = Config(
            ("USER_NAME_LENGTH", "8"), ("USER_NAME_LENGTH", "no number"), ("openUpgradePreSet", "5001,100,5001,300"),
            ("exchangeExpItem", "1,2,3,4,5"), ("autoreward_rewardMaxPrice", "10,20,30"), ("equipmentDivideCost", "1,1000"));
        Assert.Equal((8, 2, 0.2f), (table._userNameLength, table._userNameMinLength, table._continuousAttackTimer));
        // The list is read in pairs of id and price. The second pair, 5001 and 300, answers for 3;
        // 4 lies past the end and gives null.
        Assert.Equal(300, table.GetUpgradeOpenPrice(DesignUpgrade.Data.Type.Upgrade, 3)![5001]);
        Assert.Null(table.GetUpgradeOpenPrice(DesignUpgrade.Data.Type.Upgrade, 4));
        Assert.Null(table.GetUpgradeOpenPrice(DesignUpgrade.Data.Type.Stat, 2));
        // Read in groups of three: 1,2,3 makes one entry and the incomplete rest, 4,5, is dropped.
        Assert.Equal([(1, 2, new BigInteger(3))], table._exchangeExpItem);
        // An index past the end, here 7, gets the last price, 30.
        Assert.Equal((10L, 30L, 30L), (table.GetStageAutoRewardPrice(0), table.GetStageAutoRewardPrice(2), table.GetStageAutoRewardPrice(7)));
        // The third number may be left out and becomes 0. With only one number the load fails, as
        // the last assertion of this test shows.
        Assert.Equal("1,1000,0", $"{table._equipmentDivideCost}");

        // Rows count from 1, so the bad value is in row 2, and the message names the setting to
        // look for.
        var fault = Assert.Throws<TableException>(() => Config(("a", "1"), ("openMenu_Town", "x")));
        Assert.Equal(2, fault.Row);
        Assert.Contains("openMenu_Town", fault.Message);
        // Three numbers cannot be split into pairs. This list refuses a remainder, unlike
        // exchangeExpItem above.
        Assert.Throws<TableException>(() => Config(("openUpgradePreSet", "1,2,3")));
        Assert.Throws<TableException>(() => Config(("equipmentDivideCost", "1")));
    }

    [Fact]
    public void Defaults_of_new_players_must_exist()
    {
        // Finish stops at its first fault, so each step clears one obstacle to reach the next: no
        // character table, then two item types against one count, then a default character 7 that
        // the empty character table lacks.
        Config(("default_itemType", "1,2"), ("default_itemValue", "5"));
        Assert.Contains("null == DC", Assert.Throws<TableException>(TestTables.Finish).Message);
        TestTables.Add<DesignCharacter>();
        Assert.Contains("addIds.Count != addCounts.Count - 2,1", Assert.Throws<TableException>(TestTables.Finish).Message);
        Config(("default_character", "7"));
        Assert.Contains("null == designChar - 7", Assert.Throws<TableException>(TestTables.Finish).Message);
    }

    // ---- Texts

    [Fact]
    public void Texts_fall_back_to_English()
    {
        // Without any language table a text is empty; the lookup does not throw.
        Assert.Equal("", TableManager.String(5));
        // Of two rows with id 5 the first is kept. An empty cell (Japanese), a missing column
        // (Malaysia) and an unknown language all give the English text.
        TestTables.Add<DesignLanguage>("<Row id='5' english='five' japanese='' german='fünf'/><Row id='5' english='other'/>");
        var row = TableManager.Require<DesignLanguage>().GetData(5)!;
        Assert.Equal(["five", "fünf", "five", "five"], new[]
        {
            SupportLanguage.Language.Japanese, SupportLanguage.Language.German,
            SupportLanguage.Language.Malaysia, SupportLanguage.Language.Unknown,
        }.Select(row.GetLanguageValue));
        // GetKorean does not fall back: the row has no Korean text, so the result is empty
        // although English has one.
        Assert.Equal(("five", "", ""), (TableManager.String(5), TableManager.String(6), TableManager.GetKorean(5)));
    }

    [Fact]
    public void Lookups_allocate_nothing()
    {
        Config(("k", "12.5"));
        TestTables.Add<DesignLanguage>("<Row id='5' english='five'/>");
        // The counter belongs to the current thread, so tests running in parallel do not disturb
        // it. A thousand rounds make even a small allocation per lookup show.
        long Measure()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 1000; i++)
            {
                _ = TableManager.String(5).Length + TableManager.GameConfig("k", 1) + TableManager.GameConfig("k", 1f);
            }

            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        // The first round is thrown away, since it may allocate for work done only once, such as
        // compiling the methods or filling caches.
        Measure();
        Assert.Equal(0, Measure());
    }

    // ---- Bonuses and conditions

    [Fact]
    public void Bonuses_are_described()
    {
        // This setting supplies {2} in text 2, which is why the expected line ends in "within
        // 300".
        Config(("nearCheckRangeCF", "300"));
        TestTables.Add<DesignCharacterAttribute>("<Row id='2' name='20'/>");
        TestTables.Add<DesignLanguage>("""
            <Row id='1' english='+{0:P0}'/><Row id='2' english='{0} near {1} within {2}'/><Row id='3' english='{0} for {1}'/>
            <Row id='4' english='{0}'/><Row id='5' english='unit'/><Row id='20' english='Ice'/>
            """);
        TestTables.Add<DesignContentsFunction>("""
            <Row id='1' functionType='112' description='4' value='4'/>
            <Row id='2' functionType='115' description='2' value='5'/>
            <Row id='3' functionType='41' functionTargetType='32' description='3' value='1'/>
            <Row id='4' functionType='41' description='0' value='4'/>
            <Row id='4' functionType='42'/>
            """);
        // A repeated id is only logged and does not stop the load.
        Assert.Equal(["DesignContentsFunction - CalcData duplicate id: 4"], _log.Infos);
        List<ContentsFunctionData> entries = [Entry(1, 0, 0.05), Entry(4, 0, 1), Entry(9, 0, 1), Entry(2, 3, 2), Entry(3, 2, -0.1)];
        // Entry 1 shows 0.05 as 1.05, and entry 3 shows -0.1 without its sign, with condition 2
        // resolved through the attribute's name to "Ice". Entry 4 has description 0 and entry 9
        // has no row, so neither leaves a line, not even a blank one.
        Assert.Equal("1.05\n2 near 3 within 300\n0.1 for Ice", TableManager.GetContentsFunctionDesc(entries));
        // The argument is an index into entries, not an id: 4 is the entry with id 3, whose value
        // text 1 formats 0.1 as "+10 %", and 2 is the entry without a row.
        Assert.Equal(("1.05", "+10 %", ""), (Value(0), Value(4), Value(2)));
        string Value(int i) => TableManager.GetContentsFunctionValue(entries[i]);
        static ContentsFunctionData Entry(int id, int condition, double value) =>
            new() { _designId = id, _condition = condition, _value = value };
    }

    /// <summary>
    /// The number in the format is the base share. With "of", the value is added to 1: 1% times 1.2
    /// is 1.2%. With "gain of", the value is the factor itself: 5% times 1.02 is 5.1%. A step shows
    /// only the result, without the share before it.
    /// </summary>
    [Theory]
    [InlineData("{0:of 0.01}", 0.2, false, "1% > 1.2%")]
    [InlineData("{0:gain of 0.05}", 1.02, false, "5% > 5.1%")]
    [InlineData("{0:of 0.01}", 0.2, true, "1.2%")]
    public void A_bonus_to_a_share_tells_what_becomes_of_it(string format, double value, bool isStep, string expected) =>
        Assert.Equal(expected, string.Format(format, BonusValue.Of(value, isStep: isStep)));

    [Fact]
    public void Conditions_are_described()
    {
        TestTables.Add<DesignLanguage>("""
            <Row id='1' english='Win'/><Row id='2' english='Reach level {0}'/><Row id='3' english='Clear {stage} {0:N0} times'/>
            <Row id='4' english='Visit {world}'/><Row id='5' english='Buy from {0}'/><Row id='30' english='Stage {stageValue}'/>
            """);
        TestTables.Add<DesignStage>("<Row id='1001' worldId='1' stage='7' name='30'/>");
        // Worlds and shop categories are registered without rows, so the lookups of world 99 and
        // category 4 below fail on the row, not on the table.
        TestTables.Add<DesignWorld>();
        TestTables.Add<DesignShopCategory>();
        TestTables.Add<DesignCriteria>("""
            <Row id='3' description='1'/><Row id='1' description='2'/><Row id='12' description='3'/><Row id='13' description='4'/>
            <Row id='21' description='5'/>
            """);
        Assert.Equal("Win", Describe(3, 5));
        Assert.Equal("Reach level 30", Describe(1, 30));
        // {stage} goes from condition 1001 to the stage row, on to its name, text 30, and there
        // {stageValue} becomes 7. The 5 is the value of the condition.
        Assert.Equal("Clear Stage 7 5 times", Describe(12, 5, 1001));
        Assert.Empty(_log.Errors);
        // A condition whose row cannot be found gives an empty text and an error line, never a
        // half-filled sentence.
        Assert.Equal("", Describe(21, 1, 4));
        Assert.Equal(["GetCriteriaDesc Null 21"], _log.Errors);
        Assert.Equal("", Describe(13, 1, 99));
        Assert.Contains("There is no world 99", _log.Errors[1]);
        // Type 99 has no criteria row at all, and the description is again empty.
        Assert.Equal("", Describe(99, 1));
        static string Describe(int type, long value, params int[] conditions) =>
            TableManager.GetCriteriaDesc(new CriteriaData { _type = type, _value = value, _conditionList = [.. conditions] });
    }

    // ---- Levels, times, words, codes

    [Fact]
    public void Experience_gives_the_team_level()
    {
        // teamExp is the experience at which a level ends: 99 is still level 1 and 100 is level 2.
        // The repeated row for level 2 is skipped before its experience is parsed, or "never read"
        // would stop the load. The last bound is too big for a long, hence BigInteger.
        var table = TestTables.Add<DesignTeamLevel>("""
            <Row teamLevel='1' teamExp='100'/><Row teamLevel='2' teamExp='300'/><Row teamLevel='2' teamExp='never read'/>
            <Row teamLevel='3' teamExp='1234567890123456789012345'/>
            """);
        Assert.Equal([1, 1, 2, 2, 3],
            new BigInteger[] { 0, 99, 100, 299, BigInteger.Pow(10, 30) }.Select(exp => table.GetLevel(exp)!._teamLevel));
        var second = table.GetData(2)!;
        // 300 - 250 leaves 50 to go; past the bound the answer is 0, not a negative number.
        Assert.Equal((50, 0), (second.GetReqExp(250), second.GetReqExp(400)));
        // The ends differ: the level after the last is the last itself, while the one before the
        // first is null.
        Assert.Equal((1, 3, 3, 3),
            (second.PrevLevel()!._teamLevel, second.NextLevel()!._teamLevel, table.GetData(3)!.NextLevel()!._teamLevel, second.MaxLevel()));
        Assert.Null(table.GetData(1)!.PrevLevel());
        Assert.Equal(BigInteger.Parse("1234567890123456789012345"), table.GetMaxLevel()!._teamExp);
    }

    /// <summary>
    /// The time passed in counts as UTC+9. So 12:00 is 03:00 in UTC, and a zone of -3:30 takes it
    /// back past midnight to 23:30.
    /// </summary>
    [Theory]
    [InlineData("+9", "12:00 (UTC+9)")]
    [InlineData("0", "03:00 (UTC)")]
    [InlineData("-3:30", "23:30 (UTC-3:30)")]
    [InlineData("+5:45", "08:45 (UTC+5:45)")]
    public void A_time_is_shown_in_the_zone_of_the_language(string utc, string expected)
    {
        TestTables.Add<DesignLanguage>("<Row id='57519' english='HH:mm'/>");
        // A language may be given by name, in any case, or by number. Text 57519, added above,
        // holds the format of the time.
        var table = TestTables.Add<DesignStandardTime>(
            $"<Row id='1' language='korean' utc='{utc}'/><Row id='2' language='13' interstitialFilter='1'/>");
        Assert.Equal(expected, table.GetStandardTime(SupportLanguage.Language.Korean, new DateTime(2024, 5, 1, 12, 0, 0), true));
        Assert.Equal([SupportLanguage.Language.Korean], table._interstitialFilters);
        // An offset other than 0 needs its sign, so "9" is refused, and the message names the id
        // of the row.
        Assert.Contains("( id:4 )",
            Assert.Throws<TableException>(() => TestTables.Add<DesignStandardTime>("<Row id='4' language='Thai' utc='9'/>")).Message);
        // The offset is valid here, so the unknown language alone causes the exception.
        Assert.Throws<TableException>(() => TestTables.Add<DesignStandardTime>("<Row id='4' language='Elvish' utc='0'/>"));
    }

    [Fact]
    public void Prohibited_words_refuse_a_name_and_are_masked_in_the_chat()
    {
        // "(open" is not a valid pattern: it is logged and left out, and the other rows still
        // work. A match counts inside a longer name and in any case, as in "veryBADname".
        var names = TestTables.Add<DesignProhibitedWords>("<Row value='(open'/><Row value='^(a+)+$'/><Row value='bad'/>");
        Assert.True(names.CheckProhibitedWords("veryBADname"));
        Assert.Equal(["(open"], _log.Infos);
        Assert.False(names.CheckProhibitedWords("fine"));

        // This pattern would run for years on such a name: it counts as refused.
        Assert.True(names.CheckProhibitedWords(new string('a', 60) + "!"));
        // Once "bad" is masked, "bad word" no longer matches, so "word" stays readable.
        var chat = TestTables.Add<DesignProhibitedWordsChat>("<Row value='bad'/><Row value='bad word'/>");
        Assert.Equal("a *** word", chat.CheckProhibitedWords("a BAD word"));
    }

    [Fact]
    public void A_player_code_leads_back_to_its_id()
    {
        var born = new DateTime(2024, 5, 31, 1, 2, 3).AddMilliseconds(123);
        // 35 and 36 lie on either side of the step from one to two digits in base 36; 60,466,175
        // is 36^5 - 1, the largest number with five digits.
        foreach (var id in new[] { 0, 1, 35, 36, 123_456, 60_466_175 })
        {
            var code = TableManager.GetUserCode(id, born);
            // The code is typed back in lower case, so reading it must ignore case.
            Assert.Equal((8, id), (code.Length, TableManager.GetUserIDFromUserCode(code.ToLowerInvariant())));
        }

        // A symbol used twice in the table would make two digits read the same, and codes could
        // not be turned back.
        Assert.Equal(36, UserCode._decimal36Table.Distinct().Count());
        // Seven characters are one too few, and "?" is not in the table. Both give 0 instead of an
        // exception.
        Assert.Equal((0, 0), (TableManager.GetUserIDFromUserCode("1234567"), TableManager.GetUserIDFromUserCode("????????")));
    }

    // ---- Loading

    [Fact]
    public void A_wrong_row_stops_the_load()
    {
        // "teamLevel" finds its table in spite of the small first letter, and a name without a
        // table is skipped. The fault sits in the second row of the third document.
        var documents = new[]
        {
            Document("teamLevel", "<Row teamLevel='1' teamExp='1'/>"), Document("Unknown", "not even a table"),
            Document("RandomSeed", "<Row id='1' value='5'/><Row id='2' value='x'/>"), Document("Language", ""),
        };
        var fault = Assert.Throws<TableException>(() => TableManager.Instance.LoadData(documents));
        Assert.Equal(("RandomSeed", 2, "value"), (fault.Table, fault.Row, fault.Column));
        Assert.Contains("RandomSeed, row 2, column \"value\"", Assert.Single(_log.Errors));
        // The load is not undone: the table read before the fault stays, the faulty one is not
        // registered in spite of its good first row, and the flag stays false.
        Assert.False(TableManager.Instance._isLoaded);
        Assert.NotNull(TableManager.Get<DesignTeamLevel>());
        Assert.Null(TableManager.Get<DesignRandomSeed>());

        TableManager.Instance.LoadData(documents[..2]);
        Assert.True(TableManager.Instance._isLoaded);
        // A load without documents is an error, not an empty success.
        Assert.Throws<InvalidDataException>(() => TableManager.Instance.LoadData([]));
        // The stream is made anew at each call, so the first two documents can be loaded a second
        // time above.
        static TextAsset Document(string name, string rows) =>
            new(name, () => new MemoryStream(System.Text.Encoding.UTF8.GetBytes($"<Root>{rows}</Root>")));
    }

    [Fact]
    public void The_games_own_tables_load_without_a_log_line()
    {
        // Reads the built content from disk, so the build must have put the bundle there before
        // this test runs.
        using var bundle = Bundle.Open(Path.Combine(BuiltContent.Folder, "patch/xmlconvert.zip"));
        TableManager.Instance.LoadData(bundle.LoadAll<TextAsset>());
        Assert.NotEmpty(TableManager.Require<DesignGameConfig>()._default_characters);
        // Infos count too: a duplicate id or a broken word pattern, which the tables merely log,
        // fails this test.
        Assert.Empty(_log.Errors.Concat(_log.Infos));
    }

    /// <summary>
    /// Takes pairs and not a dictionary, so a test can repeat a key and fix the order of the rows.
    /// Values go into the XML unescaped: an apostrophe, "&lt;" or "&amp;" would break the row.
    /// </summary>
    private static DesignGameConfig Config(params (string Key, string Value)[] rows) =>
        TestTables.Add<DesignGameConfig>(string.Concat(rows.Select(r => $"<Row configName='{r.Key}' configValue='{r.Value}'/>")));
}
