/*
 * Runs the game as a workbench and writes reports below /tmp/guide, steered by environment
 * variables that begin with S_. Generate lets a robot play and saves its account after each visit;
 * Sign, Signs and Prices load such accounts by the names in S_FILES, so those have to exist first.
 * Debug and Debug2 build their own accounts and follow the guide through Trace. Sign and Trace
 * both press whatever the guide points at, and log each press through Note, whose static fields
 * carry the last values from call to call. Prices alone asserts anything.
 */
using System.Reflection;

namespace Brimoth.Game.Tests;

public sealed class Scratch
{
    /// <summary>
    /// The default applies when the variable is not set at all.
    /// </summary>
    private static string Env(string name, string otherwise) => Environment.GetEnvironmentVariable(name) ?? otherwise;

    [Fact]
    public void Generate()
    {
        var seed = int.Parse(Env("S_SEED", "1"));
        // Being set is enough, whatever the value: S_GUIDE=0 turns the guide on as well.
        var guide = Environment.GetEnvironmentVariable("S_GUIDE") is not null;
        // Seed 7 gives "g7" when the robot follows the guide alone and "r7" otherwise. The name
        // keeps the files of both kinds apart.
        var name = $"{(guide ? "g" : "r")}{seed}";
        using var robot = new Robot(seed, isGuideOnly: guide, pause: 1.2f);
        // The robot keeps its game private, so it is fetched by the name of the field. Renaming
        // that field breaks this line at run time, not when compiling. The robot still owns the
        // game, so it is not disposed here.
        var game = (HeadlessGame)typeof(Robot).GetField("_game", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(robot)!;
        // Three visits make a day, so ten days are 30 visits. Visit 4, counted from 0, is written
        // as 2.2: 4 / 3 + 1 is the day and 4 % 3 + 1 the visit within it.
        for (var visit = 0; visit < int.Parse(Env("S_DAYS", "10")) * 3; visit++)
        {
            robot.Play(TimeSpan.FromMinutes(8));
            // Appends, so another run with the same seed goes on in the same file.
            File.AppendAllText($"/tmp/guide/gen-{name}.txt", $"day {visit / 3 + 1}.{visit % 3 + 1} stages {robot.Diary.Wins.Count} goals {robot.ByGuide.Goals}\n");
            SavedAccount.Of(game).Write($"/tmp/guide/accounts/{name}-{visit / 3 + 1}.{visit % 3 + 1}.json");
            // Eight minutes of play and 7:52 hours away make eight hours, so that three visits
            // fill one day.
            robot.ComeBackAfter(TimeSpan.FromHours(8) - TimeSpan.FromMinutes(8));
        }
    }

    /// <summary>One press on the sign, then only presses on the pointer.</summary>
    [Fact]
    public void Sign()
    {
        var log = new System.Text.StringBuilder();
        // Names as Generate makes them, such as "r1-2.3", with one space between them and without
        // folder or ending.
        foreach (var file in Env("S_FILES", "").Split(' '))
        {
            log.AppendLine($"==== {file}");
            var account = SavedAccount.Read($"/tmp/guide/accounts/{file}.json");
            // The clock starts at the time of the saved account, so that whatever counts hours
            // goes on from where it was left.
            using var game = new HeadlessGame(new HarnessOptions
            {
                Account = SampleAccount.New, Start = account.Time, FramesPerSecond = 20, Fights = true, KeepsNotices = true,
                Prepare = account.GiveTo,
            });
            // What the guide bar asks for first
            for (var round = 0; round < int.Parse(Env("S_ROUNDS", "3")); round++)
            {
                game.CloseAll();
                game.Wait(3);
                // Closes again what has opened by itself during the three seconds, since it could
                // cover the sign.
                game.CloseAll();
                log.AppendLine($"guide: {GuideGoal.Current?.Text}; stage {game.Battle?._designStage._id}");
                if (!game.Shows("GuideMission/RoadSign"))
                {
                    log.AppendLine("no sign");
                    // Without a sign the fight goes on for 30 seconds, which may bring the next
                    // goal. This uses up one of the rounds.
                    game.Wait(30);
                    continue;
                }

                log.AppendLine($"SIGN {game.Text("GuideMission/RoadSign/Label")}");
                // Gives the first press a line to be measured against.
                Note(game, log, "start");
                game.Press("GuideMission/RoadSign");
                // Ends when the guide closes itself, or after 700 turns. Turns that merely wait
                // for a target count as well.
                for (var presses = 0; presses < 700 && game.IsOpen<PopupGuideTutorial>(); presses++)
                {
                    var popup = PopupManager.Find<PopupGuideTutorial>()!;
                    // The button that the pointer shows is private to the popup, so it is read by
                    // the name of its field, as in Trace. It is null while the guide has nothing
                    // to point at.
                    var target = typeof(PopupGuideTutorial).GetField("_target", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(popup) as UIButton;
                    if (target is null)
                    {
                        // Writes the log as it stands during each wait, so the file can be read
                        // while the guide is stuck.
                        File.WriteAllText(Env("S_OUT", "/tmp/guide/sign.txt"), log.ToString());
                        game.Wait(0.1f);
                        continue;
                    }

                    // Taken before the press, which may close the screen that holds the button.
                    var path = target.Node.ToString();
                    // Any text in S_HOLD turns each press into a hold of 1.5 seconds, for buttons
                    // that repeat while they are held.
                    if (Env("S_HOLD", "") != "") { game.Hold("TouchPosition", 1.5f); } else { game.Press("TouchPosition"); }
                    // A press may have started an advertisement, which has to be watched before
                    // the guide can go on.
                    if (AdsIntegration.Instance._isAds) { game.WatchAd(); }
                    game.Wait(0.5f);
                    // Keeps the last 60 characters, as the end of the path tells the button.
                    Note(game, log, path.Length > 60 ? path[^60..] : path);
                }

                log.AppendLine($"open: {PopupManager.Instance.GetTopPopup()}; toasts: {string.Join(" | ", game.Toasts)}");
                // The guide is still open, so the loop ended at its limit and not at the goal. It
                // is marked in the log and left by the back key.
                if (game.IsOpen<PopupGuideTutorial>()) { log.AppendLine("CAP"); game.Back(); }
                game.Forget();
                log.AppendLine($"sign: {(game.Shows("GuideMission/RoadSign") ? game.Text("GuideMission/RoadSign/Label") : "none")}");
            }
        }

        File.WriteAllText(Env("S_OUT", "/tmp/guide/sign.txt"), log.ToString());
    }

    [Fact]
    public void Debug()
    {
        var log = new System.Text.StringBuilder();
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            // Opens the way to stage 17 with two worlds cleared and plenty of gems but little
            // gold, which gives the guide something to advise. The three numbered items are
            // counted again at the end, to show what the guide has spent.
            call.OpenWayTo(17); call.ClearStages(1); call.ClearStages(2);
            call.Purse.Gain(Gems, 100_000);
            call.Purse.Gain(Gold, 1_000);
            call.Purse.Set(141, 20);
            call.Purse.Set(144, 1);
            call.Purse.Set(148, 1);
        });
        game.EnterStage(16, strength: 0);
        game.WaitForMain();
        game.Wait(2);
        game.Press("GuideMission/RoadSign");
        Trace(game, log);
        log.AppendLine($"{game.Count(141)} {game.Count(144)} {game.Count(148)} {string.Join("\n", GrowthAdvice.FindWays().Select(way => string.Join(" | ", way)))} {string.Join("\n", game.Log.Infos.Where(l => l.Contains("DBG")))}"); File.WriteAllText("/tmp/guide/debug.txt", log.ToString());
    }

    [Fact]
    public void Debug2()
    {
        var log = new System.Text.StringBuilder();
        using var game = new HeadlessGame(prepare: static call =>
        {
            call.AddUpgrades((1, 300), (2, 300), (5, 100), (6, 100), (11, 100), (13, 50), (14, 100), (15, 50));
            // Puts the guide mission on the goal that clearing stage 66 fulfils. Single throws if
            // the table has none or several of these.
            call.Missions.Records._guideMission._missionId = TableManager.Require<DesignGuideMission>().GetDataFromCriteria((int)DesignCriteria.Data.TYPE.StageClear_Target).Single(row => row.CheckCondition(66, 0))._id;
        });
        log.AppendLine(string.Join("\n", GrowthAdvice.FindWays().Select(way => string.Join(" | ", way))));
        // Picks the ways whose last step lies below "/State/". ToList fixes the choice before the
        // first trace, whose presses may change what is advised.
        foreach (var way in GrowthAdvice.FindWays().Where(static way => way[^1].Contains("/State/", StringComparison.Ordinal)).ToList())
        {
            // Leads the guide along this way directly, without a sign to press.
            game.Open<PopupGuideTutorial>(popup => popup.Lead(way));
            Trace(game, log);
            game.CloseAll();
        }
        File.WriteAllText("/tmp/guide/debug2.txt", log.ToString());
    }

    /// <summary>
    /// Follows the pointer until the guide closes or 400 turns are over, waits included. The guide
    /// has to be open already, or the loop does nothing and just the closing line is written. That
    /// line names the popup on top, so a guide that ran into the limit can be told from one that
    /// came to its end.
    /// </summary>
    private static void Trace(HeadlessGame game, System.Text.StringBuilder log)
    {
        for (var presses = 0; presses < 400 && game.IsOpen<PopupGuideTutorial>(); presses++)
        {
            var popup = PopupManager.Find<PopupGuideTutorial>()!;
            var target = typeof(PopupGuideTutorial).GetField("_target", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(popup) as UIButton;
            if (target is null)
            {
                game.Wait(0.1f);
                continue;
            }

            var path = target.Node.ToString();
            game.Press("TouchPosition");
            if (AdsIntegration.Instance._isAds) { game.WatchAd(); }
            game.Wait(0.5f);
            Note(game, log, path.Length > 60 ? path[^60..] : path);
        }

        log.AppendLine($"open: {PopupManager.Instance.GetTopPopup()}; toasts: {string.Join(" | ", game.Toasts)} {string.Join('\n', game.Log.Infos.TakeLast(5))}");
    }

    [Fact]
    public void Signs()
    {
        foreach (var file in Env("S_FILES", "").Split(' '))
        {
            var account = SavedAccount.Read($"/tmp/guide/accounts/{file}.json");
            using var game = new HeadlessGame(new HarnessOptions
            {
                Account = SampleAccount.New, Start = account.Time, FramesPerSecond = 20, Prepare = account.GiveTo,
            });
            game.Wait(2);
            // Adds one line for each account, with "-" where there is no sign. The file grows from
            // run to run.
            File.AppendAllText("/tmp/guide/signs.txt", $"{file} {(game.Shows("GuideMission/RoadSign") ? game.Text("GuideMission/RoadSign/Label") : "-")} | {GuideGoal.Current?.Text} {GuideGoal.Current?.Steps.Count}\n");
        }
    }

    /// <summary>What a level of each thing costs and brings.</summary>
    [Fact]
    public void Prices()
    {
        var log = new System.Text.StringBuilder();
        foreach (var file in Env("S_FILES", "").Split(' '))
        {
            var account = SavedAccount.Read($"/tmp/guide/accounts/{file}.json");
            using var game = new HeadlessGame(new HarnessOptions
            {
                Account = SampleAccount.New, Start = account.Time, FramesPerSecond = 20, Prepare = account.GiveTo,
            });
            // The measure for each line below. The closure Line compares with it, so each trial
            // has to leave the party exactly as strong as before.
            var power = PartyManager.Instance.GetCurrentPartyBattleStat();
            log.AppendLine($"==== {file} power {power:N0} gold {game.Count(Gold):N0} stage {game.Battle?._designStage._id}");
            // Tries an improvement: applies it, reads the new power, takes it back and checks that
            // the old power has returned. A price of 500 and a gain of 20 give 20 / 500 * 1000 =
            // 40 per thousand spent, which makes things of the same currency comparable.
            void Line(string what, long price, int item, Action apply, Action undo)
            {
                apply();
                var gain = PartyManager.Instance.GetCurrentPartyBattleStat() - power;
                undo();
                Assert.Equal(power, PartyManager.Instance.GetCurrentPartyBattleStat());
                log.AppendLine($"  {what,-24} {price,10:N0} of {item,3} +{gain,8:N0}  {gain / price * 1000,10:N3} per thousand  {gain / power:P2}");
            }

            var upgrades = UpgradeManager.Instance;
            foreach (var row in TableManager.Require<DesignUpgrade>()._data.Where(row => upgrades.IsOpenUpgrade(row._id)))
            {
                var level = upgrades.GetLevel(row._id);
                var slot = upgrades.GetSlot(row._type);
                // An upgrade without a price for its next level is left out. Where a price has
                // several parts, the first alone is shown and reckoned with.
                if (UpgradeRules.GetPrice(row, level, level + 1) is { Count: > 0 } price)
                {
                    // Both closures use the level read above, so the second one sets back exactly
                    // what the first has raised.
                    Line($"{Texts.Get(row._name)} {level}", price.GetAt(0).Value, price.GetAt(0).Key,
                        () => upgrades.SetUpgrade(new() { _designId = row._id, _slot = slot, _level = level + 1 }, true, false),
                        () => upgrades.SetUpgrade(new() { _designId = row._id, _slot = slot, _level = level }, true, false));
                }
            }

            var gear = EquipmentManager.Instance;
            foreach (var slot in new[] { DesignEquipment.Data.Slot.Weapon, DesignEquipment.Data.Slot.Armor, DesignEquipment.Data.Slot.Accessory, DesignEquipment.Data.Slot.Charm })
            {
                // Slots with nothing worn, or whose gear has no price for a next level, are passed
                // over.
                if (gear.GetEquipmentEquip(slot)?.GetDesignEquipment() is { } row && gear.GetNextLevelPrice(row) is { } price)
                {
                    var level = gear.GetEquipmentLevel(row._itemId);
                    // Gear without a record gets one at level 1. The closures change this one
                    // object and hand it to Grow each time, so that the manager takes in the new
                    // level.
                    var record = gear.GetEquipment(row._itemId) ?? new() { _itemId = row._itemId, _level = 1 };
                    Line($"{slot} {row._itemId} {level}", price, row._needItemType,
                        () => { record._level++; gear.Grow(record); }, () => { record._level--; gear.Grow(record); });
                }
            }

            // Bargains are measured over their whole climb and not by a single level, and need not
            // be worn.
            foreach (var row in new[] { 1, 2, 3 }.SelectMany(slot => TableManager.Require<DesignEquipment>().FindSlotList((DesignEquipment.Data.Slot)slot)!).Where(gear.IsBargain))
            {
                var level = gear.GetEquipmentLevel(row._itemId);
                var record = gear.GetEquipment(row._itemId) ?? new() { _itemId = row._itemId, _level = 1 };
                var max = gear.GetMaxLevel(row._itemId);
                var price = 0L;
                // Adds up each step from the present level to the one before the highest: from 3
                // to 6 these are the costs at 3, 4 and 5.
                for (var i = level; i < max; i++) { price += row.GetLevelUpCost(record, i); }
                Line($"bargain {row._itemId} {level}-{max}", price, row._needItemType,
                    () => { record._level = max; gear.Grow(record); }, () => { record._level = level; gear.Grow(record); });
            }

            var hero = PartyManager.Instance.GetCurrentPartyBattleCharacter()!;
            if (HeroRules.NextLevelPrice(hero) is { } heroPrice)
            {
                // The level is changed on the hero himself, with no manager to be told. The check
                // in Line would show it if the power did not come back.
                Line($"hero {hero._level}", heroPrice.GetAt(0).Value, heroPrice.GetAt(0).Key, () => hero._level++, () => hero._level--);
            }

            var skills = SkillManager.Instance;
            foreach (var row in TableManager.Require<DesignCharacterSkill>().GetList(DesignCharacterSkill.Data.Category.Active)!)
            {
                if (skills.GetSkill(row._skillId) is { } skill && skill.GetProgress().NextLevelPrice is { Count: > 0 } price)
                {
                    // Changing the level is not enough here: UpdateContentsFunction has to follow
                    // both ways, so that the power reckons with it.
                    Line($"skill {row._skillId} {skill.level}", price.GetAt(0).Value, price.GetAt(0).Key,
                        () => { skill.level++; skills.UpdateContentsFunction(); }, () => { skill.level--; skills.UpdateContentsFunction(); });
                }
            }
        }

        File.WriteAllText(Env("S_OUT", "/tmp/guide/prices.txt"), log.ToString());
    }

    /// <summary>
    /// Power, gold and gems at the last line written. The first line of a run is measured against
    /// zeros, or against what an earlier test in the same process has left.
    /// </summary>
    private static (double, long, long) _last;

    private static string _what = "";
    private static int _times;
    private static string _lines = "";

    /// <summary>
    /// Writes one line for each run of equal presses. Repeats are just counted, and the count comes
    /// out when a different press follows: five presses on one button give its line, then "... 5
    /// times", then the line of the next button. What the repeats changed therefore shows in the
    /// differences of that next line.
    /// </summary>
    private static void Note(HeadlessGame game, System.Text.StringBuilder log, string what)
    {
        if (what == _what && _times > 0)
        {
            _times++;
            return;
        }

        if (_times > 1) { log.AppendLine($"      ... {_times} times"); }
        (_what, _times) = (what, 1);
        if (_lines.Length > 0) { }
        var now = (PartyManager.Instance.GetCurrentPartyBattleStat(), game.Count(Gold), game.Count(Gems));
        // The three parts of the format are for more, less and the same: +1,500, -200 and 0. Gems
        // show a difference just when there is one.
        log.AppendLine($"  {now.Item1,12:N0} ({now.Item1 - _last.Item1:+#,0;-#,0;0})  gold {now.Item2:N0} ({now.Item2 - _last.Item2:+#,0;-#,0;0}) gems {now.Item3} {(now.Item3 != _last.Item3 ? $"({now.Item3 - _last.Item3:+0;-0})" : "")}  {what}");
        _last = now;
    }
}
