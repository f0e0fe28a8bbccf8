namespace Brimoth.Engine;

/// <summary>
/// Keeps the draw list: panels by depth, their widgets by depth, batches numbered from 3000 up, and the free renderers
/// between them. A frame in which nothing changed costs next to nothing.
/// </summary>
internal sealed class Painter
{
    private const int FirstNumber = 3000;

    /// <summary>An offset from here on is "after everything of the same screen".</summary>
    private const int TopmostOffset = 20;

    private readonly App _app;
    private readonly PanelDrawing _panelless;
    private readonly List<PanelDrawing> _panels = [];
    private readonly List<PanelDrawing> _previousPanels = [];
    private readonly List<Free> _free = [];
    private readonly Gui _gui;
    private bool _isStructureChanged = true;
    private bool _isChanged = true;
    private bool _hadGui;
    private int _search;
    private DrawList.Mark _mark;
    private Projection _world = Projection.UI;

    public Painter(App app)
    {
        _app = app;
        _panelless = new PanelDrawing(this, null);
        _gui = new Gui(app.DrawList, Texture.White);
    }

    public float PixelScale { get; private set; } = 1;

    /// <summary>A panel's quads changed.</summary>
    public void Changed() => _isChanged = true;

    /// <summary>Nodes, components, flags, depths or layers changed: the widgets are collected again.</summary>
    public void StructureChanged() => _isStructureChanged = true;

    public void Reorder(UIWidget widget) => widget.PanelDrawing?.Reorder();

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
        if (PixelScale != _app.PixelScale)
        {
            PixelScale = _app.PixelScale;
            _app.Glyphs.Reset();
            foreach (var panel in _panels)
            {
                panel.Touch();
            }
        }

        if (_world != _app.Cameras.World)
        {
            _world = _app.Cameras.World;
            foreach (var panel in _panels)
            {
                if (panel.IsWorld)
                {
                    panel.Touch();
                }
            }
        }

        _app.Glyphs.ResetWhenFull();
        if (_isStructureChanged)
        {
            _isStructureChanged = false;
            _isChanged = true;
            Search();
        }

        var list = _app.DrawList;
        var isNew = _isChanged || _free.Count > 0;
        if (isNew)
        {
            _isChanged = false;
            Compose(list);
            _mark = list.End;
        }
        else
        {
            list.Truncate(_mark);
        }

        _app.DrawGui(_gui);
        var hasGui = list.QuadCount > _mark.Quads;
        if (!isNew && (hasGui || _hadGui))
        {
            list.Touch();
        }

        _hadGui = hasGui;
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
        panel.BeginSearch();
        _panels.Add(panel);
    }

    private void Search(Node node, PanelDrawing panel, float alpha, int layer)
    {
        layer = node.OwnLayer ?? layer;
        node.Drawing = panel;
        if (node.HasDrawable)
        {
            // A node may carry a panel and its first widget, in any order.
            var components = node.ComponentList;
            for (var i = 0; i < components.Count; i++)
            {
                if (components[i] is UIPanel own)
                {
                    alpha *= own.Alpha;
                    var drawing = own.Drawing ??= new PanelDrawing(this, own);
                    drawing.IsHidden = own is { IsRunning: false } and not UIScrollView;
                    Begin(drawing, panel, alpha, layer == Layers.World);
                    node.Drawing = panel = drawing;
                    break;
                }
            }

            var isSeen = _app.Cameras.Sees(layer);
            var inner = alpha;
            for (var i = 0; i < components.Count; i++)
            {
                switch (components[i])
                {
                    case UIWidget { IsRunning: true } widget when isSeen && !panel.IsHidden:
                        panel.Add(widget, alpha);
                        inner *= widget.Alpha;
                        break;
                    case FreeRenderer { IsRunning: true } renderer when isSeen && !panel.IsHidden:
                        _free.Add(new Free(renderer, panel, _free.Count));
                        break;
                }
            }

            alpha = inner;
        }

        var children = node.ChildList;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].ActiveInHierarchy)
            {
                Search(children[i], panel, alpha, layer);
            }
        }
    }

    // ---- The list

    private void Compose(DrawList list)
    {
        list.Clear();
        var number = FirstNumber;
        foreach (var panel in _panels)
        {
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
                var group = panel.Group;
                group.GroupFirst = Math.Min(group.GroupFirst, panel.FirstNumber);
                group.GroupLast = Math.Max(group.GroupLast, panel.FirstNumber + panel.BatchCount - 1);
            }
        }

        PlaceFree(number - 1);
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
    private void PlaceFree(int last)
    {
        if (_free.Count == 0)
        {
            return;
        }

        var renderers = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_free);
        foreach (ref var free in renderers)
        {
            var renderer = free.Renderer;
            var target = renderer.Target.Alive() ? renderer.Target : null;
            var group = free.Panel.Panel is not null ? free.Panel.Group : target?.PanelDrawing?.Group;
            var (first, end) = group is { GroupFirst: < int.MaxValue } ? (group.GroupFirst, group.GroupLast) : (FirstNumber, last);
            if (renderer.Target is null)
            {
                free.Number = renderer.FixedNumber;
                free.After = group is null ? Math.Clamp(renderer.FixedNumber, first - 1, Math.Max(first - 1, end)) : end;
            }
            else if (target?.DrawNumber is { } number)
            {
                var offset = renderer.Offset;
                free.Number = number + offset;
                free.After = offset >= TopmostOffset ? end : Math.Clamp(number + Math.Max(0, offset - 1), first, Math.Max(first, end));
            }
            else
            {
                // Its target is not drawn yet: behind all of its screen.
                free.Number = 2000;
                free.After = first - 1;
            }

            free.Z = renderer.Node.World.M43;
        }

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
