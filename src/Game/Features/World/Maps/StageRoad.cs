namespace Brimoth;

/// <summary>The stops on the road of a region's map. Each child is the stop of the stage whose number is its name.</summary>
public sealed class StageRoad : Component
{
    private static readonly Color Shadowed = Util.GetColor(112, 108, 150);

    public void Show(List<NormalStageState> stages, Action<NormalStageState> select)
    {
        foreach (var stop in Node.Children)
        {
            var stage = stages.Find(listed => stop.Name == $"{listed.Row._stage}");
            stop.SetActive(stage is not null);
            if (stage is not null)
            {
                ShowStop(stop, stage);
                stop.OnClick("", () => select(stage));
            }
        }
    }

    /// <param name="places">Has a child with the place of each stop.</param>
    public void MoveTo(Node places)
    {
        foreach (var stop in Node.Children)
        {
            stop.Position = places.Require(stop.Name).Position;
        }
    }

    public void Select(DesignStage.Data stage)
    {
        foreach (var stop in Node.Children)
        {
            stop.SetActive("Select", stop.Name == $"{stage._stage}");
        }
    }

    /// <summary>The stage's monster as "Portrait" on a "Disc" whose colour tells a boss or a closed stage.</summary>
    public static void ShowPortrait(Node node, NormalStageState stage)
    {
        node.SetIcon("Disc", stage switch
        {
            { IsOpen: false } => "skill-slate",
            { HasBoss: true } => "skill-coral",
            _ => "skill-sky",
        });
        node.SetIcon("Portrait", stage.Row._sprite);
        node.SetColor("Portrait", stage.IsOpen ? Color.White : Shadowed);
    }

    private static void ShowStop(Node stop, NormalStageState stage)
    {
        ShowPortrait(stop, stage);
        stop.SetText("Number", StageNames.Number(stage.Row));
        stop.SetActive("Boss", stage.HasBoss);
        stop.SetActive("Clear", stage.IsCleared && !stage.IsBarred);
        stop.SetActive("NotOpen", stage.IsBarred);
        stop.SetActive("NowHere", stage.IsHere);
    }
}
