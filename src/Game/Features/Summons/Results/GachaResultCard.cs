using System.Numerics;

namespace Brimoth;

/// <summary>
/// One card of a summon: it is dealt face down, and turned. Equipment may first show lower grades and jump up to its own; that
/// is only show, the prize is fixed.
/// </summary>
public sealed class GachaResultCard : Component
{
    private const int JumpRollRange = 10_000;
    private const int SlotGradesInJump = 4;
    private const int ShineOffset = 10;
    private const int BurstOffset = 5;

    /// <summary>The prize, then what is shown before it, lower and lower. Each has its "Card_" and "Effect_", counted from 1.</summary>
    private readonly List<GachaPrize> _faces = [];

    public GachaPrize Prize => _faces[0];

    /// <summary>What the player sees when the card turns.</summary>
    public GachaPrize FirstFace => _faces[^1];

    private ClipPlayer Clips => Node.Require<ClipPlayer>();

    /// <summary>How many grades a roll of 0 to 9999 jumps.</summary>
    public static int MakeEffectType(DesignItemGrade.Data grade, int roll)
    {
        int[] weights = [grade._gradeJump_1, grade._gradeJump_2, grade._gradeJump_3];
        var limit = JumpRollRange - weights.Sum();
        var jumps = 0;
        while (roll >= limit)
        {
            limit += weights[jumps++];
        }

        return jumps;
    }

    /// <summary>Prepares the card, and leaves it hidden.</summary>
    /// <param name="isSpeedUp">With the short glows.</param>
    /// <param name="isChangeEffect">With a circle of runes in the glows.</param>
    public void Init(GachaPrize prize, bool isJumpEffect, bool isSpeedUp, bool isChangeEffect = false)
    {
        Node.SetActive(false);
        _faces.Add(prize);
        if (isJumpEffect && !prize.IsHero)
        {
            _faces.AddRange(RollJumps(prize));
        }

        InitResult(glowPrefix: $"Prefab_Fx_Gatcha_{(isSpeedUp ? "mini_" : "")}{(isChangeEffect ? "Circle_" : "")}");
    }

    public void Deal()
    {
        Node.SetActive(true);
        Clips.Play("Deal");
    }

    /// <summary>Hints at a rare prize while the card is still face down.</summary>
    public void Shiver()
    {
        Node.SetColor("Omen", FirstFace.Color);
        Clips.Play("Shiver");
    }

    /// <param name="pitch">Of its sound; the best card of a summon has one of its own.</param>
    public void Turn(float pitch, bool isBest)
    {
        Node.SetOn("Card_1/Turn", isBest);
        Node.Require<AudioSource>("Card_1/Turn/Off").Pitch = pitch;
        Clips.Play(_faces.Count > 1 ? $"Ani_GatchaGradeJump_{_faces.Count - 1}" : "Turn");
    }

    /// <summary>Ends on the prize at once, whatever has been shown so far.</summary>
    /// <param name="soundList">The sounds that other cards of this skip have begun; each is to be heard once.</param>
    public void CancelAnimation(HashSet<Engine.Sound> soundList)
    {
        Clips.Stop();
        (Node.Scale, Node.Rotation) = (Vector3.One, Vector3.Zero);
        foreach (var child in Node.Children)
        {
            child.SetActive(child.Name is "Card_1" or "Effect_1");
        }

        Node.SetActive(true);
        foreach (var source in Node.AllBelow<AudioSource>(activeOnly: true))
        {
            if (source.Sound is { } sound && !soundList.Add(sound))
            {
                source.Stop();
            }
        }
    }

    public bool IsAnimationPlaying() => Clips.Playing is not null;

    private void InitResult(string glowPrefix)
    {
        foreach (var (index, face) in _faces.Index())
        {
            var card = face.AddCard(Node.Require($"Card_{index + 1}"));
            AddGlow(Node.Require($"Effect_{index + 1}"), $"{glowPrefix}{face.Grade:00}", card.Require<UISprite>("On/Background"));
        }

        Node.SetActive("Card_1/New", Prize.IsHero);
    }

    /// <summary>A jump is cut short where the table has no lower piece.</summary>
    private static IEnumerable<GachaPrize> RollJumps(GachaPrize prize)
    {
        if (TableManager.Require<DesignEquipment>().FindDataFromItemId(prize.Id) is not { } equipment)
        {
            return [];
        }

        var jumps = MakeEffectType(TableManager.Require<DesignItemGrade>().Require(prize.Grade), Util.Next(JumpRollRange));
        return Enumerable.Range(1, jumps)
            .Select(jump => equipment.GetNext(-SlotGradesInJump * jump))
            .TakeWhile(lower => lower is not null)
            .Select(lower => prize with { Id = lower!._itemId });
    }

    private static void AddGlow(Node anchor, string template, UISprite background)
    {
        var glow = anchor.AddTemplate("FxData/UIFX/", template);
        TargetRenderQChanger.BuildTargetRenderQ(glow, background, ShineOffset);
        TargetRenderQChanger.BuildTargetRenderQ(glow.Require("White_glow/GLOW_STAR"), background, BurstOffset);
    }
}
