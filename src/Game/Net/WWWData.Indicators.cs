/*
 * Shows and removes three busy indicators, for requests, the shop and ads, each held in a static
 * field that all calls share. Show adds a node only while none of its kind is alive, and Remove
 * destroys it and clears the field. Nothing counts the requests, so one removal ends the indicator
 * however many calls asked for it.
 */
namespace Brimoth;

/// <summary>The busy indicators, one of each kind.</summary>
public abstract partial class WWWData
{
    private static Node? _objWaiting;
    private static Node? _shopWaitingObj;
    private static Node? _adsWaitingObj;

    /// <summary>The loading scene has an indicator of its own.</summary>
    public static bool IsIndicator() => Engine.App.Current.Scenes.Current != SceneNames.Loading;

    /// <summary>Shows the indicator of a request, at once or after a second if the call is still running.</summary>
    public void createIndicator(bool immediately)
    {
        if (immediately)
        {
            invokeCreateIndicator();
        }
        else if (!_objWaiting.Alive() && IsIndicator())
        {
            // The scene and the node are checked again when the second is over, as either may have
            // changed by then.
            InvokeReal(invokeCreateIndicator, 1);
        }
    }

    private void invokeCreateIndicator() => createStaticIndicator();

    public static void createStaticIndicator()
    {
        if (IsIndicator())
        {
            Show(ref _objWaiting, "Prefab_Indicator");
        }
    }

    public static void removeStaticIndicator() => removeIndicator();

    public static void removeIndicator()
    {
        if (IsIndicator())
        {
            Remove(ref _objWaiting);
        }
    }

    public static void createShopIndicator() => Show(ref _shopWaitingObj, "Prefab_Indicator_Wait");

    public static void removeShopIndicator() => Remove(ref _shopWaitingObj);

    public static void createAdsIndicator() => Show(ref _adsWaitingObj, "Prefab_Indicator_Wait");

    public static void removeAdsIndicator() => Remove(ref _adsWaitingObj);

    private static void Show(ref Node? sign, string template)
    {
        // If the template isn't found the field stays as it was, and a later call tries again.
        if (!sign.Alive() && ResManager.GetObject("Common/Indicator/", template) is { } found)
        {
            sign = SceneDirector.GetRoot().AddChild(found);
        }
    }

    private static void Remove(ref Node? sign)
    {
        if (sign.Alive())
        {
            sign.Destroy();
        }

        // Cleared even when the node is already gone, so no dead reference is kept.
        sign = null;
    }
}
