using System.Numerics;

namespace Brimoth;

/// <summary>What all cards share: how they are made, and the parts that look alike on each of them.</summary>
public abstract class Card : Component
{
    private const int NotOwnedText = 20607;
    private const int TagPadding = 14;
    private const int ExactLimit = 10_000;

    /// <summary>Things lie on the card; portraits, which have an atlas of their own, fill it.</summary>
    private const string PortraitAtlas = "Figures";
    private const float PortraitScale = 1.17f;

    /// <summary>For "Not owned", so that the counts of the owned cards stand out in a list.</summary>
    protected static readonly Color Dim = Util.GetColor(180, 190, 230);

    protected static Inventory Inventory => Global.Instance._inventory;

    protected static string NotOwned => Texts.Get(NotOwnedText);

    /// <summary>It can be held or dragged, whether or not something listens to its click.</summary>
    protected virtual bool CanBeHeld => false;

    /// <summary>A copy of the template, with the card that it brings along or a new one.</summary>
    protected static T Create<T>(Node parent, string template, string folder = "Prefab/Card/") where T : Card, new() =>
        parent.AddTemplate(folder, template).GetOrAdd<T>();

    /// <summary>A card that nothing listens to is a picture: presses go to what lies behind it. In a list it still takes drags.</summary>
    protected override void OnStart()
    {
        if (Node.Get<UIButton>() is not { Click: null, Message: null, Press: null } button)
        {
            return;
        }

        if (CanBeHeld)
        {
            // A short tap is no mistake.
            button.Click = static _ => { };
            return;
        }

        button.Enabled = false;
        if (Node.GetAbove<UIScrollView>() is null)
        {
            Node.Get<Collider>()?.Enabled = false;
        }
    }

    /// <summary>The card's plate in its grade's colour, and the light "BG" on it.</summary>
    protected void ShowBackground(string path, SpriteData background, Color top, Color bottom)
    {
        if (Node.SetActive(path, background.IsActive))
        {
            Node.SetIcon(path, background);
        }

        var light = Node.Require<UISprite>($"{path}/BG");
        (light.TopColor, light.BottomColor) = (top, bottom);
    }

    protected void ShowPicture(string path, SpriteData picture)
    {
        Node.SetIcon(path, picture);
        Node.Require(path).Scale = new Vector3(picture._atlas == PortraitAtlas ? PortraitScale : 1);
    }

    /// <summary>Writes into a label whose plate is as wide as the text. Either of the two may be the other's parent.</summary>
    protected void ShowTag(string path, string text)
    {
        var tag = Node.Require(path);
        var label = tag.GetBelow<UILabel>()!;
        tag.SetActive(true);
        label.Text = text;
        tag.GetBelow<UISprite>()!.Width = label.Width + TagPadding;
    }

    /// <summary>The badge of a fame or limit-break step; step 0 has none.</summary>
    protected void ShowBadge(string path, int step, SpriteData? picture)
    {
        if (Node.SetActive(path, step > 0))
        {
            Node.SetIcon($"{path}/Img", picture);
            Node.SetText($"{path}/Step", $"{step}");
        }
    }

    /// <summary>Plays an effect on the card, above one of its sprites, until the effect's time is over.</summary>
    protected void PlayEffect(Node template, UISprite target, int offset)
    {
        var effect = Node.AddChild(template);
        TargetRenderQChanger.BuildTargetRenderQ(effect, target, offset);
        TimeBomb.Auto(effect);
    }

    /// <summary>How many pieces of the first item of a price the player has gathered.</summary>
    protected void ShowPieces(OrderedDictionary<int, long>? price, string? text = null)
    {
        var (owned, needed) = CountPieces(price);
        ShowPieces(owned < 1 || needed < 1 ? 0 : (float)owned / needed, text ?? $"{Short(owned)}/{Short(needed)}");
    }

    /// <summary>The pieces towards the step after this one; at the last step a full bar with those left over.</summary>
    protected void ShowPiecesAfter<TRow>(TRow? step) where TRow : TrackRow<TRow>
    {
        if (step?.Next() is { } next)
        {
            ShowPieces(next._needItem);
        }
        else
        {
            ShowPieces(1, Short(CountPieces(step?._needItem).Owned));
        }
    }

    /// <summary>Only counts that fit the bar are written in full.</summary>
    protected static string Short(long count) => count < ExactLimit ? $"{count:N0}" : Texts.Count(count);

    private void ShowPieces(float share, string text)
    {
        // What isn't owned has a bar only when it can be learnt.
        var isMissing = text == NotOwned;
        Node.SetActive("On/Count/Graph", !isMissing || share >= 1);
        Node.Require<UISlider>("On/Count/Graph").Value = share;
        Node.SetColor("On/Count/Graph/Foreground", share < 1 ? PieceColors.Gathering : PieceColors.Enough);
        Node.SetText("On/Count/Count", text).Color = isMissing && share < 1 ? Dim : Color.White;
    }

    private static (long Owned, long Needed) CountPieces(OrderedDictionary<int, long>? price) =>
        price is { Count: > 0 } && price.GetAt(0) is var (itemId, needed) ? (Inventory.GetCount(itemId), needed) : default;

    protected static class PieceColors
    {
        public static readonly Color Gathering = Util.GetColor(0, 192, 255);
        public static readonly Color Enough = Util.GetColor(12, 255, 0);
    }
}
