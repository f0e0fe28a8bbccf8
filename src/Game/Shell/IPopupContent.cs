namespace Brimoth;

/// <summary>Something inside a popup that must know when the popup begins to close, such as a figure that fades out.</summary>
public interface IPopupContent
{
    void PopupClosing(bool isAnimated);
}
