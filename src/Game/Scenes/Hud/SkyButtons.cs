using System.Numerics;

namespace Brimoth;

/// <summary>The round buttons over the sky, which make room for a banner.</summary>
public static class SkyButtons
{
    private static readonly string[] _groups = ["EventBtn", "EventWorldMap", "SubEvent", "HotTime", "ShopBtn", "SubMenu", "SideMenu", "BattleExit"];

    /// <summary>By their scale, since what is active may change meanwhile.</summary>
    public static void Show(bool isShown)
    {
        var scale = isShown ? Vector3.One : Vector3.Zero;
        Array.ForEach(_groups, group => GlobalMenu.Instance?.Node.Require(group).Scale = scale);
        (SceneDirector.GetCurScene()?._attachTopUI as AttachTopUI)?._panelTopUI.Node.Require("TopMenu").Scale = scale;
    }
}
