namespace Brimoth;

/// <summary>A window on the place of a stage ("Result/StagePicture"). Each child shows the layer of its name.</summary>
public sealed class StagePicture : Component
{
    private const string Folder = "Battle/Background/";

    public void Show(DesignStage.Data stage)
    {
        var layers = ResManager.RequireObject(Folder, stage._battleBG).AllBelow<UITexture>();
        foreach (var layer in Node.Require("Layers").Children)
        {
            layer.Require<UITexture>().Texture = layers.Find(source => source.Node.Name == layer.Name)?.Texture;
        }
    }
}
