namespace Brimoth;

/// <summary>The back key never closes this popup or box.</summary>
public sealed class PopupIgnoreBackButton : Component;

/// <summary>The popup has no backdrop: the screen behind it stays bright and takes presses.</summary>
public sealed class IsUnLockPopup : Component;

/// <summary>The popup's backdrop takes the presses but darkens nothing.</summary>
public sealed class IsBackgroundAlphaPopup : Component;

/// <summary>The popup covers the field, and nothing is heard of the fight.</summary>
public sealed class HidesField : Component;

/// <summary>The popup opens and closes with motions of its own, and without a sound.</summary>
public sealed class IsEffectPopup : Component
{
    /// <summary>Motions by name; empty opens or closes at once.</summary>
    public string _open = "";
    public string _close = "";
}
