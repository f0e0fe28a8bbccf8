using Brimoth.GameServer;
using SkiaSharp;

namespace Brimoth.Shot;

/// <summary>One run of the tool. What the check finds on a screen is told, and the picture is taken all the same.</summary>
internal sealed class Session : IDisposable
{
    private const float FrameSeconds = 1 / 60f;
    private const float BattleSeconds = 9;
    private const int FilmFrames = 35;
    private const float SightSeconds = 60;
    private const int StorySeconds = 2;

    /// <summary>A new hero with the power asked has no skills yet, and would hardly beat a boss.</summary>
    private const double WinnersStrength = 3;

    private const int FirstSkill = 1001;
    private const int Skills = 6;

    private readonly Camera _camera = new();

    public bool HasFailed { get; private set; }

    /// <summary>A file for each sample, with a list of its nodes, and contact sheets of them.</summary>
    public void DrawScreens(string pattern, string folder, string language)
    {
        Directory.CreateDirectory(folder);
        foreach (var (page, samples) in Find(pattern).Chunk(ContactSheet.Capacity).Index())
        {
            List<(string Name, SKImage Picture)> shots =
                [
                    .. from sample in samples
                       let picture = Take(sample, language, FileOf(sample.Name))
                       where picture is not null
                       select (sample.Name, picture),
                ];
            foreach (var (name, picture) in shots)
            {
                Camera.Save(picture, FileOf(name));
            }

            if (shots.Count > 0)
            {
                var file = Path.Combine(folder, $"sheet-{page + 1}.png");
                using var sheet = ContactSheet.Draw(shots);
                Camera.Save(sheet, file);
                Console.WriteLine($"{file}: {string.Join(' ', shots.Select(shot => shot.Name))}");
            }

            shots.ForEach(shot => shot.Picture.Dispose());
        }

        string FileOf(string name) => Path.Combine(folder, $"{name.Replace('/', '-')}.png");
    }

    /// <summary>The sample of that name, with or without its group; else the first that matches.</summary>
    public void DrawScreen(string name, string file, string language)
    {
        var samples = Find(name);
        var sample = samples.Find(s => $"/{s.Name}".EndsWith($"/{name}", StringComparison.OrdinalIgnoreCase)) ?? samples[0];
        using var picture = Take(sample, language, file);
        if (picture is not null)
        {
            Camera.Save(picture, file);
        }
    }

    /// <summary>
    /// "STAGE" is one moment of that stage's fight; "STAGE/2,5.5,9" is a strip of the moments at those seconds. "STAGE/kill" is a film
    /// of an event, and "STAGE/cast/1002" one with those skills.
    /// </summary>
    public void DrawBattle(string fight, string file, string language)
    {
        var parts = fight.Split('/', 2);
        if (parts is [_, [>= 'a' and <= 'z', ..]])
        {
            DrawFilm(parts[0], parts[1].Split('/'), file);
            return;
        }

        var (stageId, heroId) = ParseStage(parts[0]);
        List<(string Name, SKImage Picture)> shots =
        [
            .. from seconds in parts is [_, var list] ? Util.GetSplitList<float>(list) : [BattleSeconds]
               let sample = SampleBattle.Moment($"{seconds} s", stageId, seconds) with { Prepare = SendToStage(stageId, heroId) }
               let picture = Take(sample, language)
               where picture is not null
               select (sample.Name, picture),
        ];
        if (shots.Count > 0)
        {
            using var strip = shots.Count > 1 ? ContactSheet.Draw(shots) : null;
            Camera.Save(strip ?? shots[0].Picture, file);
        }

        shots.ForEach(shot => shot.Picture.Dispose());
    }

    /// <summary>A strip of that story in the order of its pictures, one every other second.</summary>
    public void DrawStory(string name, string file, string language)
    {
        using var game = SampleStory.Of(name).Play(language);
        var shots = new List<(string Name, SKImage Picture)>();
        for (var seconds = 0; game.App.Find(name) is not null; seconds += StorySeconds)
        {
            shots.Add(($"{seconds} s", _camera.Take(game.App.DrawList)));
            game.Wait(StorySeconds);
        }

        using var strip = ContactSheet.Draw(shots);
        Camera.Save(strip, file);
        shots.ForEach(shot => shot.Picture.Dispose());
    }

    /// <summary>Prints for each stage the share of time in which something covers the hero, who has four pets and uses his first skills.</summary>
    /// <param name="folder">Gets the pictures in which least of him is seen; null for none.</param>
    public void MeasureSight(string stages, string? folder)
    {
        foreach (var stage in stages.Split(','))
        {
            using var game = Fight(stage, [.. Enumerable.Range(FirstSkill, Skills)], isWon: true);
            game.Battle!.User!.MakeImmortal();
            var sight = new HeroInSight(_camera, game);
            var (head, whole) = sight.Measure(SightSeconds);
            Console.WriteLine($"stage {stage}: his head is covered {head:P0} of the time, he himself {whole:P0}");
            if (folder is not null && sight.Worst.Count > 0)
            {
                using var sheet = ContactSheet.DrawFilm(sight.Worst.ConvertAll(moment => moment.Picture));
                Camera.Save(sheet, Path.Combine(folder, $"sight-{stage.Replace(':', '-')}.png"));
            }

            sight.Worst.ForEach(moment => moment.Picture.Dispose());
        }
    }

    /// <summary>A page of the gallery, or a template as it stands.</summary>
    public void DrawFromGallery(string name, string file)
    {
        var data = Directory.CreateTempSubdirectory("brimoth-shot");
        try
        {
            using var app = new App(new AppOptions { DataFolder = data.FullName, Seed = 1 });
            var seconds = GalleryScene.Begin(app, BuiltContent.Folder).Show(name);
            app.Draws = true;
            new Driver(app).Step((int)MathF.Ceiling(seconds / FrameSeconds));
            using var picture = _camera.Take(app.DrawList);
            Camera.Save(picture, file);
            NodeList.Save(app, file);
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    public void Dispose() => _camera.Dispose();

    /// <summary>"STAGE" or "STAGE:HERO"; without a hero, the first one fights.</summary>
    private static (int StageId, int HeroId) ParseStage(string text)
    {
        var ids = text.Split(':');
        return int.TryParse(ids[0], out var stage) && int.TryParse(ids.ElementAtOrDefault(1) ?? "1", out var hero)
            ? (stage, hero)
            : throw new ArgumentException($"\"{text}\" is not the id of a stage.");
    }

    /// <param name="isWon">The stage was won before, so that its fight has no end.</param>
    private static Action<Call> SendToStage(int stageId, int heroId, bool isWon = false) => call =>
    {
        call.OpenWayTo(stageId, isWon);
        call.SendToFight(heroId);
    };

    /// <inheritdoc cref="SendToStage"/>
    private static HeadlessGame Fight(string stage, int[] skills, bool isWon, double strength = 1)
    {
        var (stageId, heroId) = ParseStage(stage);
        var game = SampleBattle.Start(stageId, strength, prepare: SendToStage(stageId, heroId, isWon));
        QuickNotice.Instance?.Node.SetActive(false);
        game.Battle!.Arm(skills);

        // Particles move only while they are drawn.
        game.App.Draws = true;
        game.Step();
        return game;
    }

    private void DrawFilm(string stage, string[] parts, string file)
    {
        var strength = parts[0] is "kill" or "win" ? WinnersStrength : 1;
        using var game = Fight(stage, parts is [_, var skills, ..] ? [.. Util.GetSplitList<int>(skills)] : [], isWon: false, strength);
        if (parts[0] is "trick" or "ring" or "dodge" && TableManager.Require<DesignStage>().Require(ParseStage(stage).StageId)._bossCharacterId == 0)
        {
            throw new ArgumentException($"Only bosses have tricks, and stage {stage} has no boss.");
        }

        switch (parts[0])
        {
            case "defeat":
                game.Battle!.User!._hp = 1;
                break;
            case "dodge":
                var sidestep = new Sidestep(game);
                game.Stepped = () => sidestep.Look(FrameSeconds);
                break;
        }

        var frames = new FightFilm(_camera, game).Take(parts[0], FilmFrames);
        using var sheet = ContactSheet.DrawFilm(frames);
        Camera.Save(sheet, file);
        frames.ForEach(frame => frame.Dispose());
    }

    private static List<Sample> Find(string pattern) => Sample.Matching(pattern).ToList() is { Count: > 0 } samples
        ? samples
        : throw new ArgumentException($"No sample matches \"{pattern}\". There are: {string.Join(' ', Sample.All.Select(s => s.Name))}");

    /// <summary>Null when the way to the screen fails; the other samples go on.</summary>
    /// <param name="file">The picture's, beside which the nodes are listed; null for none.</param>
    private SKImage? Take(Sample sample, string language, string? file = null)
    {
        try
        {
            using var game = sample.Play(language);
            var picture = _camera.Take(game.App.DrawList);
            if (file is not null)
            {
                NodeList.Save(game.App, file);
            }

            ScreenCheck.Faults(sample, game).ForEach(fault => Console.WriteLine($"{sample.Name}: {fault}"));
            return picture;
        }
        catch (Exception exception)
        {
            HasFailed = true;
            Console.Error.WriteLine($"{sample.Name} FAILED: {exception}");
            return null;
        }
    }
}
