/*
 * Checks the content build from outside: a test writes source files into a temporary folder, runs
 * the build on them, and looks at the reported problems or at the bytes that come out. The
 * constructor lays down a small set of content without errors, and a test adds to it or overwrites
 * parts of it with Write before it calls Build. The output folders lie beside the content in the
 * same temporary folder. Building twice into one of them tests what a later run takes over from an
 * earlier one, while a new name gives a clean build.
 */
namespace Brimoth.Pack.Tests;

/// <summary>
/// xunit makes a new instance for each test case, so the constructor and Dispose run around every
/// row of a theory, and no case sees the files of another.
/// </summary>
public sealed class ContentTests : IDisposable
{
    /// <summary>
    /// The inside of a JavaScript object: cells that the World rows of several tests have in
    /// common. A test puts its own id and worldmapType in front, within the same braces.
    /// </summary>
    private const string WorldCells = "posX: 0, posY: 0, bossScoreScaleValue: 1, pointMultiply: 1";
    private const string StageCells = "startingPositionX: 0, startingPositionY: 0, groupAddTime: 1, minBattlePoint: 0, pointMultiply: 1, "
        + "damageProgressbar: 0, accessRewardPercentage: 1";

    private const string Columns = "id\tenglish\tkorean\targuments\n";

    /// <summary>
    /// Two rows of Faults make their broken figure from this by Replace, which needs the exact
    /// characters, spaces included. If the text here no longer matches, Replace changes nothing,
    /// the figure stays valid, and those rows fail for want of an error.
    /// </summary>
    private const string Figure = """
        {"svg": "blob", "anims": "blob", "bones": {"root": ["", 0, 0]}, "slots": [["body", "root"]],
         "skins": {"normal": {"colors": {"main": "teal"}, "parts": {"body": "blob"}}}}
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-pack-").FullName;

    /// <summary>
    /// The parts depend on each other: the figure takes its drawing and motion from blob and its
    /// colour from the palette's teal, and names.txt asks for the two nodes of the Tip screen. Both
    /// clips are harmless as long as no screen uses them; Fade needs a node Glow, and Ring a
    /// component with a method Ring.
    /// </summary>
    public ContentTests()
    {
        Write("art/Common/Common.atlas/dot.svg", """<svg width="8" height="8"><circle cx="4" cy="4" r="3" fill="#2EC4B6"/></svg>""");
        Write("rigs/palette.json", """{"teal": ["#7FEFDF", "#2EC4B6", "#12807A"]}""");
        Write("rigs/parts/blob.svg", """<svg><g id="blob"><circle r="20" fill="url(#main)"/></g></svg>""");
        Write("rigs/motions/blob.json", """{"idle": {"seconds": 1, "loop": true, "keys": {"root": [[0], [0.5, 0, 0, -5], [1]]}}}""");
        Write("rigs/Spine/Object/Blob.json", Figure);
        Write("clips/Common/Fade.json", """{"tracks": [{"path": "Glow", "what": "alpha", "keys": [[0, 1]]}]}""");
        Write("clips/Common/Ring.json", """{"calls": [{"time": 0, "method": "Ring"}]}""");
        // Gives the ids 1, 2 and 3, on which many cases rest: a further row with id 5 leaves 4
        // missing, teamExp 2 hits an id that it must avoid, and 77 is no id at all.
        Write("tables/RandomSeed.js", "for (let id = 1; id < 4; id++) row({ id, value: random(9) });");
        // The rules that the table cases break: ids of RandomSeed run without a gap,
        // rewardItemType and rewardItemValue have equally many entries, rewardItemType names an id
        // of RandomSeed, and teamExp names none.
        Write("tables/rules.txt",
            "steps RandomSeed id\nequal * rewardItemType rewardItemValue\nrefers TeamLevel rewardItemType RandomSeed.id\n"
            + "avoids TeamLevel teamExp RandomSeed.id\ntogether PowerStoneFunction name");
        Write("screens/Common/Tip.xml", "<Panel><Node name=\"Text\"/><Node name=\"Arrow\"/></Panel>");
        Write("names.txt", "Common/Tip(Text,Arrow)");
        Write("texts/Common.tsv", Columns + "20001\tPower {0}");
    }

    /// <summary>
    /// A row holds the file to write below content, its text, and a part of the message expected.
    /// It must cause exactly one error, so its other cells have to keep the rules: the row with
    /// rewardItemType 77 has one rewardItemValue to match, and its teamExp 5 lies outside the ids 1
    /// to 3. A number in brackets after the file is the line of the fault; a table made by a recipe
    /// names the row and its cells instead. A file that the constructor wrote too, such as
    /// names.txt, is replaced as a whole.
    /// </summary>
    public static TheoryData<string, string, string> Faults => new()
    {
        { "art/Common/Common.atlas/bad.svg", "<svg><path></svg>",
            "content/art/Common/Common.atlas/bad.svg(1): error PACK1: no valid drawing" },
        { "art/Common/Common.atlas/bad.svg", """<svg width="8" height="8"><text>Hi</text></svg>""", "\"text\" is not drawn" },
        { "art/Common/Common.atlas/bad.svg", """<svg width="8" height="8"><path d="M0 0h8v8z" fill="url(#gold)"/></svg>""",
            "it uses \"#gold\"" },
        { "art/Common/Other/Common.svg", "<svg width=\"8\" height=\"8\"/>", "the name \"Common\" must be unique below common/" },
        { "rigs/Spine/Object/Blob.json", Figure.Replace("\"blob\"}}", "\"blub\"}}"),
            "Blob.json: error PACK1: the skin \"normal\" has an unknown part \"blub\"" },
        { "rigs/Spine/Character/Hero.json", Figure, "a fighter also needs run, attack, attack2, attack3, victory, hit, death" },
        { "tables/Item.xml", "<Root>\n<Row id=\"9\" type=\"1\"/>\n<Row id=\"9\" type=\"2\"/></Root>",
            "Item.xml(3): error PACK1: the row id=\"9\" type=\"2\" has the key of an earlier one" },
        { "tables/GuideMission.xml", "<Root>\n<Row id=\"1\" step1=\"Prefab_Popup_Gone/OK\"/></Root>", "begins neither in the HUD" },
        { "tables/Item.xml", "<Root>\n<Row id=\"x\"/></Root>",
            "Item.xml(2): error PACK1: column \"id\" \"x\" is not an integer" },
        { "tables/RandomSeed.xml", "<Root><Row id=\"4\" valeu=\"1\"/></Root>",
            "column \"valeu\" is read by nobody; is it \"value\"?" },
        { "tables/RandomSeed.xml", "<Root><Row id=\"5\" value=\"1\"/></Root>", "must run from 1 without a gap; 4 is missing" },
        { "tables/TeamLevel.js", "row({teamLevel: 1, teamExp: 5, rewardItemType: [1, 2], rewardItemValue: [1]})",
            "TeamLevel.js: error PACK1: row 1 (teamLevel=1 teamExp=5): column \"rewardItemType\" and its companions need equally many entries" },
        { "tables/TeamLevel.js", "row({teamLevel: 1, teamExp: 5, rewardItemType: 77, rewardItemValue: 1})",
            "names 77, which is no id of the table RandomSeed" },
        { "tables/TeamLevel.js", "row({teamLevel: 1, teamExp: 2})", "names 2, but must not name any id of the table RandomSeed" },
        { "tables/TeamLevel.js", "\nrow({teamLevel: levels})",
            "TeamLevel.js(2): error PACK1: the recipe fails: levels is not defined" },
        { "tables/PowerStoneFunction.js", "[1, 2].forEach(id => row({ id, name: 20001 }))",
            "row 2 (id=2 name=20001): column \"name\" stands twice as 20001" },
        { "rigs/Spine/Object/Blob.json", Figure.Replace("{\"colors\"", "{\"backdrop\": \"moon\", \"colors\""), "unknown backdrop \"moon\"" },
        { "tables/Nonsense.xml", "<Root/>", "Nonsense.xml: error PACK1: the game has no table of this name" },
        { "texts/Shop.tsv", Columns + "7\tPrice\t\t{0} gold",
            "Shop.tsv(2): error PACK1: the text 7 must have the placeholders {0} in english" },
        { "texts/Shop.tsv", Columns + "7\tPrice {0}\t가격", "the text 7 must have the placeholders {0} in korean" },
        { "texts/Shop.tsv", Columns + "20001\tPrice", "the text 20001 stands twice; the first is in content/texts/Common.tsv(2)" },
        { "texts/Shop.tsv", Columns + "Price\t가격", "Shop.tsv(2): error PACK1: a line is a number" },
        { "texts/Shop.tsv", "7\tPrice", "Shop.tsv(1): error PACK1: the first line names the columns" },
        { "sounds/Common/Tick.txt", "tempo 90\nharpp .3 : C4", "Tick.txt(2): error PACK1: \"harpp\" is no instrument" },
        { "sounds/Common/Tick.txt", "tempo 90\nharp .3 : C4 . | C4",
            "Tick.txt(2): error PACK1: the bar that ends with \".\" has 2 steps, not 8" },
        { "sounds/Common/Tick.txt", "tempo 90\nplay A", "Tick.txt(2): error PACK1: there is no section \"A\"" },
        { "sounds/Common/Tick.txt", "tempo 90\nsection B like A", "Tick.txt(2): error PACK1: there is no section \"A\"" },
        { "sounds/Common/Tick.txt", "chords C\nharp .3 :", "Tick.txt(2): error PACK1: the part has no steps" },
        { "art/Common/Common.atlas/atlas.txt", "scale 1\ngrade dot", "atlas.txt(2): error PACK1: a line is" },
        { "art/Common/Common.atlas/atlas.txt", "grades dot", "atlas.txt(1): error PACK1: the picture \"dot\" needs data-tint" },
        { "names.txt", "Common/Common(dot,dat)", "names.txt(1): error PACK1: the code asks for the picture \"dat\"" },
        { "tables/TeamLevel.js", "\nrow({teamLevel: })", "TeamLevel.js(2): error PACK1: the recipe fails" },
        { "tables/TeamLevel.js", "for (let i = 0; ; i++) { i--; }", "TeamLevel.js: error PACK1: the recipe fails: The maximum number of statements" },
        { "clips/Common/Open.json", "{\n\"second\": 1}", "Open.json(2): error PACK1: " },
        { "effects/FxData/Glow.json", """{"atlas": "Common/Common", "emitters": [{"image": "dat"}]}""", "has no picture \"dat\"" },
        { "names.txt", "Common/Common\nCommon/Missing", "names.txt(2): error PACK1: the code asks for \"Common/Missing\"" },
        { "screens/Common/Tip.xml", "<Panel><Node name=\"Text\"/></Panel>",
            "Tip.xml: error PACK1: the code looks for the node \"Arrow\"" },
        { "screens/Common/Box.xml", "<Panel atlas=\"Common/Common\">\n<Sprite image=\"dott\"/></Panel>",
            "content/screens/Common/Box.xml(2): error PACK1: " },
        { "screens/Common/Box.xml", "<Panel><Label textId=\"5\"/></Panel>", "Box.xml: error PACK1: Box/Label: there is no text 5" },
        { "screens/Common/Box.xml", "<Panel><Clips><Clip name=\"Fade\" file=\"Common/Fade\"/></Clips></Panel>",
            "the clip \"Fade\" moves \"Glow\", which isn't there" },
        { "screens/Common/Box.xml", "<Panel><Clips><Clip name=\"Ring\" file=\"Common/Ring\"/></Clips></Panel>",
            "the clip \"Ring\" calls Ring(), which no component there has" },
        { "server/events.json", "[{\"_url\": \"{host}/img/none.png\"}]", "events.json: error PACK1: $[0]._url names {host}/img/none.png" },
        { "tabels/Item.xml", "<Root/>", "content/tabels/Item.xml: error PACK1: nobody reads this file" },
    };

    /// <summary>
    /// Single fails on no error and also on a second one, so a fault that sets off follow-up
    /// messages doesn't pass. Of the message itself only the given part is compared.
    /// </summary>
    [Theory]
    [MemberData(nameof(Faults))]
    public void A_fault_is_one_clear_line(string file, string text, string expected)
    {
        Write(file, text);
        Assert.Contains(expected, Assert.Single(Build("out").Problems.Errors));
    }

    /// <summary>
    /// The screen names cup-sign and key-gold, and names.txt names lamp. That leaves spare without
    /// any mention, and cup without a mention of its grades, since cup-sign is the picture with its
    /// overlay and not a grade. Both are hints and not errors, so the build still counts as
    /// faultless.
    /// </summary>
    [Fact]
    public void An_atlas_borrows_overlays_and_grades_and_icons_that_nothing_names_are_hinted_at()
    {
        // The colours in data-tint are what lets a picture be graded; without them the line with
        // grades would be an error, as a row of Faults shows.
        const string Tinted = """<svg width="8" height="8" data-tint="#111111 #222222 #333333"><path d="M0 0h8v8z" fill="#222222"/></svg>""";
        foreach (var name in (string[])["cup", "key", "lamp", "spare"])
        {
            Write($"art/Icon/Items.atlas/{name}.svg", Tinted);
        }

        // The picture dot of the other atlas is borrowed under the name sign, and laid on cup it
        // makes cup-sign.
        Write("art/Icon/Items.atlas/atlas.txt", "on cup sign\ngrades cup key\nuse Common/Common dot:sign");
        Write("screens/Common/Box.xml", """<Node atlas="Icon/Items"><Sprite image="cup-sign"/><Sprite image="key-gold"/></Node>""");
        Write("names.txt", "Icon/Items(lamp)");

        var problems = Build("out").Problems;
        Assert.Empty(problems.Errors);
        // Compares the whole list, so a further hint or another order fails as well.
        Assert.Equal(
            [
                "content/art/Icon: 1 pictures are named nowhere: spare",
                "content/art/Icon: 1 pictures come in grades that are named nowhere: cup",
            ],
            problems.Hints);
    }

    /// <summary>
    /// The two faults lie in different kinds of files, a table and a text whose Korean lacks {0},
    /// so the build must go on after the first. The output folder is new, so a builtin.zip in it
    /// could only come from this run.
    /// </summary>
    [Fact]
    public void All_faults_of_a_run_are_listed_and_nothing_is_written()
    {
        Write("tables/Nonsense.xml", "<Root/>");
        Write("texts/Shop.tsv", Columns + "7\tPower {0}\t전투력");
        Assert.Equal(2, Build("out").Problems.Count);
        Assert.False(File.Exists(Path.Combine(_folder, "out", "builtin.zip")));
    }

    /// <summary>
    /// Stage 1 needs nothing, and the others need the one before, except stage 3, which needs the
    /// given one. With 2 the chain opens from 1 to 6. With 6 there is a ring: 3 waits for 6, 6 for
    /// 5, 5 for 4 and 4 for 3, so these four never open, while 1 and 2 do.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(6, 4)]
    public void Stages_that_wait_for_each_other_are_faults(int thirdNeeds, int faults)
    {
        Write("tables/World.js", $"row({{ id: 1, worldmapType: 1, {WorldCells} }});");
        Write("tables/Stage.js", "for (let id = 1; id < 7; id++) "
            + $"row({{ id, world: 1, stage: id, openStage: id === 3 ? [{thirdNeeds}] : id > 1 ? [id - 1] : [], {StageCells} }});");
        // Counts only this kind of error, so others that such small tables may cause don't disturb
        // the result.
        Assert.Equal(faults, Build("out").Problems.Errors.Count(error => error.Contains("never opens", StringComparison.Ordinal)));
    }

    /// <summary>
    /// The map type decides what the world's screen needs. Only the third case fills adsPlayWorld,
    /// with the id of the world that is built here; the first two leave it empty. The expected
    /// error may stand among others.
    /// </summary>
    [Theory]
    [InlineData(8, "", "needs the artifact")]
    [InlineData(5, "", "a scarecrow needs")]
    [InlineData(15, "1", "no tower and no boss")]
    public void A_world_that_lacks_what_its_screen_needs_is_a_fault(int mapType, string adsWorlds, string expected)
    {
        Write("tables/World.js", $"row({{ id: 1, worldmapType: {mapType}, {WorldCells} }});");
        Write("tables/Stage.js", $"row({{ id: 1, world: 1, stage: 1, {StageCells} }});");
        Write("tables/GameConfig.xml", $"<Root><Config configName=\"adsPlayWorld\" configValue=\"{adsWorlds}\"/></Root>");
        Assert.Contains(Build("out").Problems.Errors, error => error.Contains(expected, StringComparison.Ordinal));
    }

    /// <summary>
    /// The kind reaches the hero by way of the id 7: his row names 7 in contentsFunctionType, and
    /// the row 7 of ContentsFunction has the kind as its functionType. Both sevens must stay equal,
    /// or the check has nothing to find.
    /// </summary>
    [Theory]
    [InlineData(102, 1)] // damage to bosses
    [InlineData(51, 0)] // damage
    public void A_hero_has_no_bonus_of_his_own_that_only_counts_for_the_account(int kind, int faults)
    {
        Write("tables/ContentsFunction.js", $"row({{ id: 7, functionType: {kind} }});");
        Write("tables/CharacterMagic.js", "row({ id: 1, contentsFunctionType: [7], contentsFunctionCondition: [0], contentsFunctionValue: [0.1] });");
        Assert.Equal(faults, Build("out").Problems.Errors.Count(error => error.Contains("whole account", StringComparison.Ordinal)));
    }

    /// <summary>
    /// Two output folders, so that the second run can't take over anything from the first. The
    /// recipe of RandomSeed calls random, whose numbers must therefore repeat from run to run.
    /// </summary>
    [Fact]
    public void The_same_content_gives_the_same_bytes()
    {
        Build("one");
        Build("two");
        AssertSame("one", "two");
    }

    /// <summary>
    /// Most of these changes touch a file on which another depends. TeamLevel.js, for example,
    /// stays as it is, but it reads the length of RandomSeed: when that grows from 3 rows to 5,
    /// teamExp must go from 300 to 500. In the same way events.js takes its text from
    /// tables/common.js. An output that still holds the old value differs from the clean one.
    /// </summary>
    [Fact]
    public void A_build_after_any_change_gives_the_bytes_of_a_clean_one()
    {
        const string Drawing = "<svg width=\"8\" height=\"8\"><path d=\"M0 0h8v8z\" fill=\"{0}\"/></svg>";
        Write("art/Common/Common.atlas/rim.svg", string.Format(Drawing, "red"));
        Write("tables/TeamLevel.js", "row({ teamLevel: 1, teamExp: 100 * table('RandomSeed').length })");
        Write("server/events.js", "[{ name: text }]");
        Write("tables/common.js", "const text = 'one'");
        Write("server/img/offer.svg", string.Format(Drawing, "red"));
        // Fills the folder that the later runs update; without it the first change would be tested
        // against a clean build only.
        Build("out");
        Action[] changes =
        [
            () => Write("screens/Common/Tip.xml", "<Panel><Node name=\"Text\"/><Node name=\"Arrow\" at=\"0 9\"/></Panel>"),
            () => Write("tables/RandomSeed.js", "for (let id = 1; id < 6; id++) row({ id, value: random(9) });"),
            () => Write("tables/common.js", "const text = 'two'"),
            () => Write("texts/Common.tsv", Columns + "20001\tStrength {0}"),
            () => Write("server/img/offer.svg", string.Format(Drawing, "blue")),

            // Now it is drawn around others.
            () => File.Move(PathOf("art/Common/Common.atlas/rim.svg"), PathOf("art/Common/Common.atlas/_rim.svg")),
        ];
        // The changes add up, and "out" is carried through all of them, while each clean build
        // gets a folder of its own.
        foreach (var (i, change) in changes.Index())
        {
            change();
            Assert.Empty(Build("out").Problems.Errors);
            Build($"clean {i}");
            AssertSame("out", $"clean {i}");
        }
    }

    /// <summary>
    /// The picture two draws part.svg, which lies outside the atlas folder, so the atlas must
    /// follow a file that isn't its own. The second call with red writes the same text again:
    /// nothing has changed except that the bundle is gone, and the run must notice that.
    /// </summary>
    [Fact]
    public void What_others_use_changes_them_too_and_a_lost_bundle_comes_back()
    {
        Write("art/Common/Common.atlas/two.svg",
            """<svg width="8" height="8"><use href="art/Common/part.svg" width="8" height="8"/></svg>""");
        var before = Common("red");
        File.Delete(Path.Combine(_folder, "out", "patch", "common.zip"));
        Assert.Equal(before, Common("red"));
        Assert.NotEqual(before, Common("blue"));

        // Writes the part in this colour, runs the build and returns the atlas page from the
        // bundle. The page is compared and not the zip around it. The using lines close the zip
        // before the caller deletes it and before the next run writes it.
        byte[] Common(string colour)
        {
            Write("art/Common/part.svg", $"<svg width=\"8\" height=\"8\"><circle cx=\"4\" cy=\"4\" r=\"3\" fill=\"{colour}\"/></svg>");
            Assert.Equal(0, Runner.Run(Path.Combine(_folder, "content"), Path.Combine(_folder, "out")));
            using var bundle = System.IO.Compression.ZipFile.OpenRead(Path.Combine(_folder, "out", "patch", "common.zip"));
            using var page = bundle.GetEntry("Common/Common-0.png")!.Open();
            var bytes = new MemoryStream();
            page.CopyTo(bytes);
            return bytes.ToArray();
        }
    }

    /// <summary>A sample too few or too many would click at each round.</summary>
    [Fact]
    public void A_loop_is_as_long_as_its_bars()
    {
        // At tempo 60 one of the eight steps lasts half a second, so the bar takes 4 seconds, and
        // playing A twice gives the 8 that are expected without any tolerance.
        Write("sounds/Common/Round.txt", "tempo 60\nloop\nplay A A\nsection A\nharp .3 : C4 - - - E4 - - -");
        Build("out");
        using var pack = Engine.Bundle.Open(Path.Combine(_folder, "out", "builtin.zip"));
        Assert.Equal(8f, pack.Load<Engine.Sound>("Round")!.Seconds);
    }

    /// <summary>
    /// A cell that begins with @ holds the words themselves. The build puts TextBook.Number of the
    /// words in their place, and the same number must be the id of the text in the language table,
    /// or the item would point to nothing. The line with @ in the text file adds the Korean for
    /// these words.
    /// </summary>
    [Fact]
    public void Words_in_a_table_get_a_lasting_number_and_their_translation()
    {
        Write("tables/Item.xml", """<Root><Item id="1" name="@Gold"/><Item id="2" name="@Apple"/></Root>""");
        Write("texts/Items.tsv", Columns + "@\tGold\t금화");
        var build = Build("out");
        // Reads from the build's entries in memory, not from a bundle; Single fails if the path is
        // missing or stands twice.
        string Text(string path) => System.Text.Encoding.UTF8.GetString(build.Entries.Single(e => e.Path == path).Bytes);
        Assert.Contains($"name=\"{TextBook.Number("Gold")}\"", Text("XmlConvert/Item.xml"));
        Assert.Contains($"""<Text id="{TextBook.Number("Gold")}" english="Gold" korean="금화" />""", Text("XmlConvert/Language.xml"));
    }

    /// <summary>
    /// Takes the content and the outputs together, so bundles that a test opens must be closed by
    /// then.
    /// </summary>
    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// Compares the files by relative path and by bytes, so a leftover file in one folder fails
    /// just as a changed one does. The manifest is asked for first, because two empty outputs would
    /// be equal too.
    /// </summary>
    private void AssertSame(string one, string two)
    {
        var (first, second) = (Read(one), Read(two));
        Assert.Contains("patch/manifest.json", first.Keys);
        Assert.Equal(first, second);

        // Paths get forward slashes on every platform, and whatever begins with a dot at the top
        // of the output is left out of the comparison.
        SortedDictionary<string, byte[]> Read(string output) => new(Directory.GetFiles(Path.Combine(_folder, output), "*", SearchOption.AllDirectories)
            .ToDictionary(file => Path.GetRelativePath(Path.Combine(_folder, output), file).Replace('\\', '/'), File.ReadAllBytes)
            .Where(file => file.Key[0] != '.').ToDictionary());
    }

    /// <summary>
    /// Creates the folders on the way and overwrites a file that is there, which is how a test
    /// replaces a piece of the constructor's content.
    /// </summary>
    private void Write(string file, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(file))!);
        File.WriteAllText(PathOf(file), text);
    }

    private string PathOf(string file) => Path.Combine(_folder, "content", file);

    /// <summary>
    /// Returns the finished build without a look at its problems, so a test that needs a faultless
    /// one must assert that itself.
    /// </summary>
    private ContentBuild Build(string output)
    {
        var build = new ContentBuild(Path.Combine(_folder, "content"), Path.Combine(_folder, output));
        build.Run();
        return build;
    }
}
