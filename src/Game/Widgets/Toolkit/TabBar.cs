using System.Numerics;

namespace Brimoth;

/// <summary>
/// The tabs of a screen, each a child made from "Common/Tab" or "Common/Tab_Icon" and known by its name. It lays them out,
/// and knows their locks and red dots.
/// </summary>
public sealed class TabBar : Component
{
    public const string RedDot = "red-dot";
    public const string UpArrow = "arrow-up";

    private const int Gap = 6;
    private const int CaptionMargin = 24;
    private const int LeastMargin = 8;

    /// <summary>Wider than any caption.</summary>
    private const int AnyWidth = 1000;
    private const int BadgeInset = 12;
    private static readonly string[] Looks = ["On", "Off", "NotOpen"];

    /// <summary>The visible tabs share this width.</summary>
    public int _width = 672;

    /// <summary>Tabs never get narrower; a bar that then outgrows its width belongs into a scroll view.</summary>
    public int _minTabWidth;

    /// <summary>The template of tabs that have no icon: "Tab", or "Tab_Sub" for a second row.</summary>
    public string _template = "Tab";

    private readonly Dictionary<string, string> _lockReasons = [];

    /// <summary>The font size that the tabs came with.</summary>
    private int _captionSize;

    /// <summary>Asked before a press changes to an unlocked tab.</summary>
    public Func<string, bool>? CanSelect { get; set; }

    public string Current => Group._curSelect;

    private RadioGroup Group => Node.GetOrAdd<RadioGroup>();

    /// <summary>Tabs with a least width are dragged, and need not share the room.</summary>
    private bool IsDragged => _minTabWidth > 0;

    /// <summary>Binds the tabs. The first choice, callback included, comes a frame later, as that of a press does.</summary>
    /// <param name="first">The first visible tab unless given.</param>
    public void Init(Action<string> selected, string? first = null)
    {
        // A screen opens with its strip in place; only a change lets it glide.
        string? shown = null;
        Layout();
        Group._checkDelegate = Allows;
        Group.Init(first ?? Node.Children.FirstOrDefault(tab => tab.ActiveSelf)?.Name ?? "", ScrollAndSelect, false, defaultSelect: true);
        Group.ManualSelectMenu(Current);

        void ScrollAndSelect(string name)
        {
            if (IsDragged)
            {
                var strip = Node.Parent!.Require<UIScrollView>();
                Util.MoveScrollView(strip, Node.Require(name), ignoreCalculateConstrain: false, isSpring: shown is not null && shown != name);
                shown = name;
            }

            selected(name);
        }
    }

    /// <summary>A tab from data; call <see cref="Init"/> after the last one. With an icon it has the look of "Common/Tab_Icon".</summary>
    public Node Add(string name, string caption, SpriteData? icon = null)
    {
        var tab = Node.AddTemplate("Common/", icon is null ? _template : "Tab_Icon");
        tab.Name = name;
        tab.Require("Button").Add<UIDragScrollView>();
        foreach (var look in Looks)
        {
            tab.SetText(look, caption);
            if (icon is not null)
            {
                tab.SetIcon($"{look}/Icon", icon);
            }
        }

        return tab;
    }

    /// <summary>Chooses a tab at once, locked or not.</summary>
    public void Select(string name) => Group.ManualSelect(Node.Require(name).Name, isImmediate: true);

    /// <summary>The chosen tab has its red dot too: what it tells is on the open page.</summary>
    /// <param name="mark">The picture in place of the dot, where the page marks with another one.</param>
    public void SetNew(string name, bool isNew, string mark = RedDot)
    {
        foreach (var look in (string[])["Off", "On"])
        {
            Node.SetActive($"{name}/{look}/New", isNew);
            Node.Require<UISprite>($"{name}/{look}/New").Image = mark;
        }
    }

    public void SetVisible(string name, bool isVisible)
    {
        if (Node.Require(name).ActiveSelf != isVisible)
        {
            Node.SetActive(name, isVisible);
            Layout();
        }
    }

    /// <summary>A tab that opens with a stage, which a press on it names. Without a stage it is open.</summary>
    public void SetLock(string name, bool isOpen, int openStageId) =>
        SetLock(name, isOpen || openStageId < 1 ? null : Texts.OpensAfter(openStageId));

    /// <param name="reason">The toast that answers a press; null unlocks.</param>
    public void SetLock(string name, string? reason)
    {
        Node.SetActive($"{name}/NotOpen", reason is not null);
        if (reason is null)
        {
            _lockReasons.Remove(name);
        }
        else
        {
            _lockReasons[name] = reason;
        }

        Group.ManualSelectMenu(Current);
    }

    private bool Allows(string name)
    {
        if (_lockReasons.TryGetValue(name, out var reason))
        {
            InstanceMsg.AddMsg(reason);
            return false;
        }

        if (CanSelect?.Invoke(name) == false)
        {
            return false;
        }

        HoldToLevel.FinishAllAround(Node);
        return true;
    }

    /// <summary>Equal tabs, unless a caption is too long for that: then each gets what it needs, and all captions shrink alike.</summary>
    private void Layout()
    {
        var tabs = Node.Children.Where(tab => tab.ActiveSelf).ToList();
        if (tabs.Count == 0)
        {
            return;
        }

        var captions = tabs.ConvertAll(MeasureCaption);
        var (room, needed) = (_width - (Gap * (tabs.Count - 1)), captions.Sum());
        var equal = Math.Max(_minTabWidth, room / tabs.Count);
        var areEqual = captions.TrueForAll(caption => caption + CaptionMargin <= equal);
        var shrink = areEqual || IsDragged ? 1 : Math.Min(1, (room - (LeastMargin * tabs.Count)) / needed);
        var share = (room - needed) / tabs.Count;
        var margin = !IsDragged ? Math.Max(share, LeastMargin) : share < LeastMargin ? CaptionMargin : Math.Min(share, CaptionMargin);
        var left = -_width / 2f;
        for (var i = 0; i < tabs.Count; i++)
        {
            var width = areEqual ? equal : Math.Max(_minTabWidth, (int)((captions[i] * shrink) + margin));
            tabs[i].Position = new Vector3(left + (width / 2), 0, 0);
            left += width + Gap;
            Resize(tabs[i], width, shrink);
        }
    }

    /// <summary>The width of the longest look of a caption, in its full size.</summary>
    private float MeasureCaption(Node tab) => Looks.Max(look =>
    {
        var label = tab.Require<UILabel>($"{look}/Label");
        _captionSize = _captionSize > 0 ? _captionSize : label.FontSize;
        (label.FontSize, label.Width) = (_captionSize, AnyWidth);
        return label.TextSize.X;
    });

    private void Resize(Node tab, int width, float shrink)
    {
        foreach (var look in Looks)
        {
            tab.Require<UISprite>(look).Width = width;
            var label = tab.Require<UILabel>($"{look}/Label");
            (label.FontSize, label.Width) = ((int)(_captionSize * shrink), width - (LeastMargin / 2));
        }

        foreach (var badge in (Node[])[tab.Require("Off/New"), tab.Require("On/New"), tab.Require("NotOpen/Lock")])
        {
            badge.Position = badge.Position with { X = (width / 2) - BadgeInset };
        }

        var area = tab.Require<Collider>("Button");
        area.Size = area.Size with { X = width };
    }
}
