using System.Text;
using Brimoth.Engine;

namespace Brimoth.Bench;

/// <summary>A second of the game behind the sleep cover, against the same second awake: 20 fighters, a screen full of widgets.</summary>
public sealed class SleepMeasure : IMeasure
{
    private const int Fighters = 20;
    private const int Widgets = 60;

    public string Name => "sleep";

    public double Allowed => 0.2;

    public (double Ours, double Yardstick) Run()
    {
        var folder = Directory.CreateTempSubdirectory("brimoth-bench").FullName;
        using var app = new App(new AppOptions { DataFolder = folder, Seed = 1 });
        GameStart.Begin(app, new GameOptions { ContentFolder = Content.Folder, ServerAddress = "" });
        DataContainer.Instance.OpenFolder(Path.Combine(Content.Folder, "patch"));
        app.Scenes.Register("Main", SceneBase.Build<BusyScene>);
        app.Scenes.Load("Main");
        Second(app);
        var result = Stopclock.BestOfBoth(
            () =>
            {
                SleepMode.Instance.SetSleepMode(true);
                Second(app);
            },
            () =>
            {
                SleepMode.Instance.SetSleepMode(false);
                Second(app);
            });
        Directory.Delete(folder, recursive: true);
        return result;
    }

    private static void Second(App app)
    {
        for (var i = 0; i < 60; i++)
        {
            app.Draws = app.Frame % app.DrawInterval == 0;
            app.Step(1 / 60f);
        }
    }

    private sealed class BusyScene : SceneBase
    {
        private static readonly string[] Actors = ["Swordsman", "Archer", "Mage", "Slime", "Bat"];
        private readonly List<UILabel> _labels = [];
        private Node _panel = null!;

        public override void SleepScene(bool isSleepMode) => _panel.Get<UIPanel>()!.Enabled = !isSleepMode;

        protected override void InitScene()
        {
            var screen = new StringBuilder("<Panel>");
            for (var i = 0; i < Widgets; i++)
            {
                screen.Append($"<Sprite image='panel-inner' size='60 60' at='{(i % 10 * 70) - 315} {(i / 10 * 70) + 200}'><Label look='number' text='{i}'/></Sprite>");
            }

            for (var i = 0; i < Fighters; i++)
            {
                screen.Append($"<Rig rig='Spine/Character/{Actors[i % 5]}' play='run' at='{(i % 5 * 130) - 260} {(i / 5 * -120) + 50}' number='3100'/>");
            }

            screen.Append("</Panel>");
            _panel = _root.AddChild(Template.Parse("busy", Encoding.UTF8.GetBytes(screen.ToString())).Build());
            _labels.AddRange(_panel.AllBelow<UILabel>());
        }

        protected override void OnUpdate()
        {
            // Numbers of a fight change all the time.
            for (var i = 0; i < 10; i++)
            {
                _labels[i].Text = (App.Frame + i).ToString();
            }
        }
    }
}
