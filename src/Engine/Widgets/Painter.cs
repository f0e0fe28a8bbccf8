/*
 * Turns the node tree into one ordered draw list and keeps it between frames. Paint first takes
 * over scale and camera, then, if StructureChanged was called, walks the tree: widgets go to the
 * drawing of the nearest panel at or above their node, free renderers to _free. Compose numbers
 * the batches of the sorted panels in one row and draws the free renderers between them. What it
 * writes ends at _mark; the GUI is drawn behind that and cut off again by the next Paint. Changed
 * and StructureChanged set flags, so several calls before a Paint cost one pass.
 */
using System.Runtime.InteropServices;

namespace Brimoth.Engine;

/// <summary>
/// Keeps the draw list: panels by depth, their widgets by depth, batches numbered from 3000 up, and the free renderers
/// between them. A frame in which nothing changed costs next to nothing.
/// </summary>
internal sealed class Painter
{
    /// <summary>
    /// The place one below it, 2999, means before the first batch.
    /// </summary>
    private const int FirstNumber = 3000;

    /// <summary>Of a free renderer whose target isn't drawn: it lies behind all of its screen.</summary>
    private const int NumberWithoutTarget = 2000;

    /// <summary>An offset from here on is "after everything of the same screen".</summary>
    private const int TopmostOffset = 20;

    private readonly App _app;
    /// <summary>
    /// Begun first in each search, so its age is 0 and it goes before other UI panels of depth 0.
    /// </summary>
    private readonly PanelDrawing _panelless;
    private readonly List<PanelDrawing> _panels = [];
    private readonly List<PanelDrawing> _previousPanels = [];
    private readonly List<Free> _free = [];
    private readonly Gui _gui;
    private readonly OcclusionCulling _culling = new();
    private bool _isStructureChanged = true;
    private bool _isChanged = true;
    private bool _hadGui;
    /// <summary>
    /// Stamp of the current search; a panel that carries an older one was not reached and is
    /// forgotten.
    /// </summary>
    private int _search;
    /// <summary>
    /// End of the composed part; quads beyond it belong to the GUI.
    /// </summary>
    private DrawList.Mark _mark;
    private Projection _world = Projection.UI;

    public Painter(App app)
    {
        _app = app;
        _panelless = new PanelDrawing(this, null);
        _gui = new Gui(app.DrawList);
    }

    public float PixelScale { get; private set; } = 1;

    /// <summary>A panel's quads changed.</summary>
    public void Changed() => _isChanged = true;

    /// <summary>Nodes, components, flags, depths or layers changed: the widgets are collected again.</summary>
    public void StructureChanged() => _isStructureChanged = true;

    /// <summary>Texts are laid out and drawn anew.</summary>
    public void InvalidateLabels()
    {
        foreach (var label in _app.Root.AllBelow<UILabel>())
        {
            label.Invalidate();
        }

        _gui.Invalidate();
    }

    public void Paint()
    {
        FollowScaleAndCamera();
        _app.Glyphs.ResetWhenFull();
        if (_isStructureChanged)
        {
            // Cleared before the work, so that a change reported while Search runs is kept for the
            // next Paint.
            _isStructureChanged = false;
            _isChanged = true;
            Search();
        }

        var list = _app.DrawList;
        list.Truncate(_mark);
        var isNew = false;
        // A single free renderer makes the list be composed in each Paint; panels that rest can
        // then copy their cached quads.
        if (_isChanged || _free.Count > 0)
        {
            _isChanged = false;
            list.BeginFrame();
            Compose(list);
            _culling.Apply(list);
            isNew = list.EndFrame();
            _mark = list.End;
        }

        _app.DrawGui(_gui);
        var hasGui = list.QuadCount > _mark.Quads;
        // _hadGui counts too: when the GUI has just vanished, the list differs although nothing
        // new was written.
        if (isNew || hasGui || _hadGui)
        {
            list.Touch();
        }

        _hadGui = hasGui;
    }

    private void FollowScaleAndCamera()
    {
        var (isRescaled, hasCameraMoved) = (PixelScale != _app.PixelScale, _world != _app.Cameras.World);
        if (!isRescaled && !hasCameraMoved)
        {
            return;
        }

        (PixelScale, _world) = (_app.PixelScale, _app.Cameras.World);
        if (isRescaled)
        {
            _app.Glyphs.Reset();
        }

        foreach (var panel in _panels)
        {
            // Panels outside the world use Projection.UI, so a camera move leaves their quads
            // valid.
            if (isRescaled || panel.IsWorld)
            {
                panel.Touch();
            }
        }
    }

    // ---- Widgets by panel

    private void Search()
    {
        _search++;
        _previousPanels.Clear();
        _previousPanels.AddRange(_panels);
        _panels.Clear();
        _free.Clear();
        Begin(_panelless, above: null, alpha: 1, isWorld: false);
        Search(_app.Root, _panelless, 1, Layers.Default);
        // The releases here and in EndSearch wait for the whole walk: a widget that changed panels
        // has by then been claimed by its new one in Add, so the old one passes it over.
        foreach (var panel in _previousPanels)
        {
            if (panel.Search != _search)
            {
                panel.Forget();
            }
        }

        foreach (var panel in _panels)
        {
            panel.EndSearch();
        }

        // World panels lie behind the rest. List.Sort isn't stable, so Age settles equal depths.
        _panels.Sort(static (a, b) =>
            a.IsWorld != b.IsWorld ? (a.IsWorld ? -1 : 1) : a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Age.CompareTo(b.Age));
    }

    private void Begin(PanelDrawing panel, PanelDrawing? above, float alpha, bool isWorld)
    {
        panel.Search = _search;
        panel.Above = above;
        panel.Alpha = alpha;
        panel.IsWorld = isWorld;
        panel.Age = _panels.Count;
        // Swaps the lists of found and previous widgets, so it must run once per search and before
        // the first Add.
        panel.BeginSearch();
        _panels.Add(panel);
    }

    private void Search(Node node, PanelDrawing panel, float alpha, int layer)
    {
        layer = node.OwnLayer ?? layer;
        if (node.HasDrawable && node.Get<UIPanel>() is { } own)
        {
            alpha *= own.Alpha;
            var drawing = own.Drawing ??= new PanelDrawing(this, own);
            drawing.IsHidden = own is { IsRunning: false } and not UIScrollView;
            Begin(drawing, panel, alpha, layer == Layers.World);
            panel = drawing;
        }

        node.Drawing = panel;
        // Skipping a node's widgets doesn't end the walk, since a child may have a layer that is
        // seen or a running panel of its own. The opacity of skipped widgets isn't multiplied in.
        if (node.HasDrawable && !panel.IsHidden && _app.Cameras.Sees(layer))
        {
            alpha = AddDrawables(node, panel, alpha);
        }

        foreach (var child in node.ChildList)
        {
            if (child.ActiveInHierarchy)
            {
                Search(child, panel, alpha, layer);
            }
        }
    }

    /// <summary>Returns the opacity that the node's widgets leave to its children.</summary>
    private float AddDrawables(Node node, PanelDrawing panel, float alpha)
    {
        // Widgets on one node don't fade each other. With alpha 0.8 and two widgets of 0.5, both
        // get 0.8 and the children 0.2.
        var inner = alpha;
        foreach (var component in node.ComponentList)
        {
            if (component is UIWidget { IsRunning: true } widget)
            {
                panel.Add(widget, alpha);
                inner *= widget.Alpha;
            }
            else if (component is FreeRenderer { IsRunning: true } renderer)
            {
                _free.Add(new Free(renderer, panel, _free.Count));
            }
        }

        return inner;
    }

    // ---- The list

    private void Compose(DrawList list)
    {
        var number = FirstNumber;
        foreach (var panel in _panels)
        {
            // Prepare may form the batches anew, so it precedes BatchCount. Panels with 2, 0 and 3
            // batches begin at 3000, 3002 and 3002, and the last batch is 3004.
            panel.Prepare(ProjectionOf(panel));
            panel.FirstNumber = number;
            number += panel.BatchCount;
            panel.GroupFirst = int.MaxValue;
            panel.GroupLast = int.MinValue;
        }

        foreach (var panel in _panels)
        {
            if (panel.BatchCount > 0)
            {
                // The ranges must all be reset before this, as a panel writes into the range of
                // its group. A group without batches keeps int.MaxValue, which PlaceOf takes as
                // empty.
                var group = panel.Group;
                group.GroupFirst = Math.Min(group.GroupFirst, panel.FirstNumber);
                group.GroupLast = Math.Max(group.GroupLast, panel.FirstNumber + panel.BatchCount - 1);
            }
        }

        PlaceFree(number - 1);
        // Cursor into the sorted _free, moved on by the DrawFree calls, so that a renderer gets
        // one turn.
        var next = 0;
        DrawFree(list, ref next, FirstNumber - 1);
        foreach (var panel in _panels)
        {
            for (var i = 0; i < panel.BatchCount; i++)
            {
                panel.Draw(list, i, ProjectionOf(panel));
                DrawFree(list, ref next, panel.FirstNumber + i);
            }
        }

        DrawFree(list, ref next, int.MaxValue);
    }

    private Projection ProjectionOf(PanelDrawing panel) => panel.IsWorld ? _world : Projection.UI;

    /// <summary>Finds for each renderer the batch that it follows, and sorts those at one place.</summary>
    private void PlaceFree(int lastBatch)
    {
        // The span lets the loop write into the list's own structs; _free must not grow while it
        // is in use.
        var renderers = CollectionsMarshal.AsSpan(_free);
        foreach (ref var free in renderers)
        {
            (free.Number, free.After) = PlaceOf(free.Renderer, free.Panel, lastBatch);
            free.Z = free.Renderer.Node.WorldReference.M43;
        }

        // At equal place and number, shadows come first, then lower sorting orders, then larger Z.
        // Age decides last because this sort isn't stable.
        renderers.Sort(static (a, b) =>
        {
            var order = a.After.CompareTo(b.After);
            order = order != 0 ? order : a.Number.CompareTo(b.Number);
            order = order != 0 ? order : b.Renderer.IsShadow.CompareTo(a.Renderer.IsShadow);
            order = order != 0 ? order : a.Renderer.SortingOrder.CompareTo(b.Renderer.SortingOrder);
            order = order != 0 ? order : b.Z.CompareTo(a.Z);
            return order != 0 ? order : a.Age.CompareTo(b.Age);
        });
    }

    /// <summary>A renderer's own number, and that of the batch after which it is drawn: one of its group.</summary>
    private static (int Number, int After) PlaceOf(FreeRenderer renderer, PanelDrawing panel, int lastBatch)
    {
        // A target that was set but is no longer alive becomes null here while renderer.Target
        // doesn't, which leads to the NumberWithoutTarget case below.
        var target = renderer.Target.Alive() ? renderer.Target : null;
        var group = panel.Panel is not null ? panel.Group : target?.PanelDrawing?.Group;
        var (first, last) = group is { GroupFirst: < int.MaxValue } ? (group.GroupFirst, group.GroupLast) : (FirstNumber, lastBatch);
        if (renderer.Target is null)
        {
            // With batches 3000 to 3004 and no group, the fixed number 2500 gives place 2999, 3002
            // stays, and 4000 gives 3004.
            return (renderer.FixedNumber, group is null ? Math.Clamp(renderer.FixedNumber, first - 1, Math.Max(first - 1, last)) : last);
        }

        if (target?.DrawNumber is not { } number)
        {
            return (NumberWithoutTarget, first - 1);
        }

        var offset = renderer.Offset;
        // For a target numbered 3002 among batches 3000 to 3004, offset 3 gives place 3004;
        // offsets of 1 and less give 3002, where number + offset sorts them. Math.Max keeps Clamp
        // from throwing when there is no batch and last is 2999.
        var after = offset >= TopmostOffset ? last : Math.Clamp(number + Math.Max(0, offset - 1), first, Math.Max(first, last));
        return (number + offset, after);
    }

    private void DrawFree(DrawList list, ref int next, int after)
    {
        for (; next < _free.Count && _free[next].After <= after; next++)
        {
            var free = _free[next];
            try
            {
                free.Renderer.Draw(list, ProjectionOf(free.Panel), free.Panel.Clip, free.Panel.Alpha);
            }
            catch (Exception e)
            {
                _app.Log.Error($"{free.Renderer.Node}: {free.Renderer.GetType().Name} can't be drawn and is switched off.", e);
                // The loop goes on with the next renderer, so one failure doesn't stop the frame.
                free.Renderer.Enabled = false;
            }
        }
    }

    private record struct Free(FreeRenderer Renderer, PanelDrawing Panel, int Age)
    {
        public int After;
        public int Number;
        public float Z;
    }
}
