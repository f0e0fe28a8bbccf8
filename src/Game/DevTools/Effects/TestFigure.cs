using System.Numerics;

namespace Brimoth;

/// <summary>One of the two figures of the <see cref="TestScene"/>: the look of a unit, without any battle behind it.</summary>
public sealed class TestFigure
{
    private const int FigureRenderQ = 1;
    private const int EffectRenderQ = 20;

    private static readonly Color BoxColor = new(0.15f, 0.3f, 1, 0.45f);

    private readonly UIWidget _renderTarget;
    private CharacterResBase _renderer = null!;

    public TestFigure(Node parent, Vector3 position, UIWidget renderTarget)
    {
        _renderTarget = renderTarget;
        Node = parent.AddTemplate("Battle/Prefab/", "Prefab_BattleObjectHero");
        Node.Position = position;
        Node.Require("Look/UI").Add<UIPanel>().Depth = 1;
        Node.SetActive("Look/UI/Head", false);
        Node.Require("Look/UI").AddTemplate("DevTools/", "AttackDistance").Name = "AttackDistance";
        Node.Require<UISprite>("Look/UI/Box").Color = BoxColor;
        ShowDrawLine(false);
    }

    public Node Node { get; }

    public DesignCharacter.Data Row { get; private set; } = null!;

    public DesignActor.Data Actor => Row.GetDesignActor()!;

    /// <summary>A mirrored figure looks to the right.</summary>
    public bool IsMirrored { get; private set; }

    /// <summary>In the space of the figure's parent.</summary>
    public Vector3 Center => Node.Position + Node.Require("Look/Effect").Position;

    /// <inheritdoc cref="Center"/>
    public Vector3 Top => Center + Node.Require("Look/Effect").Position;

    private int Facing => IsMirrored ? 1 : -1;

    /// <summary>An unknown id changes nothing.</summary>
    public void Show(int designId, bool isMirrored)
    {
        if (TableManager.Require<DesignCharacter>().GetData(designId) is not { } row || row.GetDesignActor() is not { } actor)
        {
            return;
        }

        (Row, IsMirrored) = (row, isMirrored);
        Node.Child("CharacterRes")?.Destroy();
        _renderer = CharacterResBase.Add(Node, isUser: false, row, actor, actor._resourceData._scale, _renderTarget, FigureRenderQ);
        _renderer.SetFlipX(isMirrored);
        Measure(_renderer.GetCollider()!.Size * actor._resourceData._scale);
    }

    /// <summary>The body's box and the bar that shows how far the figure strikes.</summary>
    public void ShowDrawLine(bool isShown)
    {
        Node.SetActive("Look/UI/Box", isShown);
        Node.SetActive("Look/UI/AttackDistance", isShown);
    }

    /// <summary>From its start, also when it is running. False when the figure has none of that name.</summary>
    public bool ChangeAnimation(string name)
    {
        _renderer.StopAnimation();
        try
        {
            _renderer.ChangeAnimation(name);
            return true;
        }
        catch (ArgumentException)
        {
            Log.Error($"Animation not spine: found: {name}");
            return false;
        }
    }

    /// <param name="offset">For a figure that looks to the left.</param>
    public void AddEffect(int id, Vector3 offset)
    {
        if (TableManager.Require<DesignSkillEffect>().GetData(id) is not { } row
            || MakeEffect(Node.Require("Look/Effect"), row, isScaled: row._location == DesignSkillEffect.Data.Location.Target) is not { } effect)
        {
            return;
        }

        effect.Scale *= new Vector3(Facing, 1, 1);
        effect.Position += Turned(offset);
        TimeBomb.Auto(effect);
    }

    /// <summary>Null when the row's template is missing.</summary>
    /// <param name="isScaled">It takes the figure's size, if its row asks for that.</param>
    public Node? MakeEffect(Node parent, DesignSkillEffect.Data row, bool isScaled)
    {
        if (ResManager.GetObject(row._prefabData._folder, row._prefabData._prefab) is not { } template)
        {
            return null;
        }

        var effect = parent.AddChild(template);
        effect.Name = $"{row._id}";
        TargetRenderQChanger.BuildTargetRenderQ(effect, _renderTarget, EffectRenderQ);
        if (isScaled && row._scale)
        {
            ParticleScaling.Get(effect).SetScale(Actor._effectScale);
        }

        return effect;
    }

    /// <summary>An offset that is given for a figure that looks to the left, as this one stands.</summary>
    public Vector3 Turned(Vector3 offset) => offset with { X = offset.X * -Facing };

    private void Measure(Vector3 body)
    {
        Node.Require("Look/Effect").Position = new Vector3(0, body.Y / 2, 0);

        var box = Node.Require<UISprite>("Look/UI/Box");
        (box.Width, box.Height) = ((int)body.X, (int)body.Y);

        var hero = Row.GetCharacter();
        (hero._grade, hero._level) = (1, 1);
        var bar = Node.Require<UISprite>("Look/UI/AttackDistance");
        bar.Width = (int)hero.GetAttackDistance();
        bar.Node.Position = new Vector3(Facing * (box.Width / 2), box.Height / 2, 0);
        bar.Node.Scale = new Vector3(Facing, 1, 1);
    }
}
