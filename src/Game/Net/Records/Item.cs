namespace Brimoth;

/// <summary>An owned item.</summary>
public class Item : BaseObject;
