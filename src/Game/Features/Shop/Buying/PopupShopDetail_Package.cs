namespace Brimoth;

/// <summary>The details of a product that gives several items; only its template differs.</summary>
public sealed class PopupShopDetail_Package : PopupShopDetail;
