using System.Numerics;

namespace Brimoth;

/// <summary>Fills the room around the design frame with bars, on a screen of another shape. Uses the screen size stored at start.</summary>
public sealed class LetterBox : Component
{
    private const float FrameAspect = (float)Define.SCREEN_WIDTH / Define.SCREEN_HEIGHT;

    public bool _enableHorizontal = true;
    public bool _enableVertical = true;
    public bool _isLetterBox;

    /// <summary>Bars stand at the sides: the screen is wider than the frame.</summary>
    public bool _isHorizontal;

    /// <summary>Bars lie at top and bottom: the screen is taller than the frame.</summary>
    public bool _isVertical;

    /// <summary>How far clip regions and places stretch.</summary>
    public float _uiAspect = 1;

    private float _boxHeight = 1;
    private Node? _top;
    private Node? _bottom;
    private Node? _left;
    private Node? _right;

    private static float Aspect => (float)StoredWidth / StoredHeight;

    private static bool IsTall => Aspect < FrameAspect;

    private static int StoredWidth => Option.GetOption(Option.OptionType.Original_Screen_Width, Screen.Width);

    private static int StoredHeight => Option.GetOption(Option.OptionType.Original_Screen_Height, Screen.Height);

    /// <summary>The design length of the long side, in the direction that has room left.</summary>
    private static int FullLength =>
        (int)MathF.Round(IsTall ? Define.SCREEN_WIDTH / Aspect : Aspect * Define.SCREEN_HEIGHT);

    private static int SpareLength => FullLength - (IsTall ? Define.SCREEN_HEIGHT : Define.SCREEN_WIDTH);

    protected override void OnCreate()
    {
        _top = Node.Child("Top");
        _bottom = Node.Child("Bottom");
        _left = Node.Child("Left");
        _right = Node.Child("Right");
    }

    public void InitLetterBox()
    {
        _isLetterBox = CheckLetterBox();
        _boxHeight = _top?.Get<UITexture>()?.Height ?? 1;
        UpdateLetterBox();
    }

    /// <summary>False for exactly 9:16, and for 16:9 lying down.</summary>
    public bool CheckLetterBox()
    {
        var divisor = GetGreatestCommonDivisor((uint)Screen.Width, (uint)Screen.Height);
        var shape = (Screen.Width / divisor, Screen.Height / divisor);
        return shape != (IsLandscape() ? (16, 9) : (9, 16));
    }

    public void UpdateLetterBox()
    {
        foreach (var bar in (Node?[])[_top, _bottom, _left, _right])
        {
            bar?.SetActive(false);
        }

        _isHorizontal = _isVertical = false;
        if (!_isLetterBox)
        {
            return;
        }

        if (IsTall)
        {
            _isVertical = true;
            _uiAspect = (float)(FullLength - (SpareLength / 2)) / (Define.SCREEN_HEIGHT - (SpareLength / 2));
            ShowBars(_top, _bottom, _enableVertical);
        }
        else
        {
            _isHorizontal = true;
            _uiAspect = Aspect / FrameAspect;
            ShowBars(_left, _right, _enableHorizontal);
        }
    }

    private void ShowBars(Node? one, Node? other, bool isShown)
    {
        // A little more than needed, so that no gap is left at the frame's edge.
        var scale = (SpareLength * 0.5f / _boxHeight) + 0.1f;
        foreach (var bar in (Node?[])[one, other])
        {
            if (bar is not null)
            {
                bar.Scale = new Vector3(scale, scale, 1);
                bar.SetActive(isShown);
            }
        }
    }

    /// <summary>The thickness of one bar.</summary>
    public int GetLetterBoxSize() => _isLetterBox ? SpareLength / 2 : 0;

    /// <summary>The length of the long side with its bars.</summary>
    public int GetLetterBoxActiveSize() => _isLetterBox ? FullLength : 0;

    public int GetLetterBoxSizeDevicePixel() =>
        _isLetterBox ? Num.ToInt((float)(SpareLength / 2) / FullLength * (IsTall ? StoredHeight : StoredWidth)) : 0;

    public float GetLetterBoxAspect() => IsTall ? 1 : Aspect / FrameAspect;

    public bool IsLetterBox() => _isLetterBox;

    public bool IsHorizontal() => _isHorizontal;

    public bool IsVertical() => _isVertical;

    public float GetUIAspect() => _uiAspect;

    public static bool IsLandscape() => Screen.Width > Screen.Height;

    public static uint GetGreatestCommonDivisor(uint value1, uint value2) =>
        value2 == 0 ? value1 : GetGreatestCommonDivisor(value2, value1 % value2);
}
