/*
 * Renders a named gallery item into a PNG file. Take steps an app in a temporary data folder up to
 * the moment to be shown, and only then creates the Shot, which supplies a graphics device.
 * RunOneFrame has to precede Save, as it sets that device up; Save draws the app's draw list into
 * an offscreen target and encodes its pixels.
 */
using Brimoth.Engine;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Brimoth.Desktop;

/// <summary>Draws one gallery page or template into a file, with the renderer of the game and no visible window.</summary>
internal sealed class Shot : Xna.Game
{
    private const float Step = 1 / 60f;

    private Shot() => _ = new Xna.GraphicsDeviceManager(this) { GraphicsProfile = GraphicsProfile.HiDef };

    public static int Take(CommandLine options, string name, string file)
    {
        var data = Directory.CreateTempSubdirectory("brimoth-shot");
        try
        {
            using var app = new App(new AppOptions { DataFolder = data.FullName, Seed = 1 });
            var seconds = GalleryScene.Begin(app, options.ContentFolder).Show(name);
            app.Draws = true;
            // Steps while time is below seconds: 0.04 gives three steps, at 0, 1/60 and 2/60, and
            // zero gives none.
            for (var time = 0f; time < seconds; time += Step)
            {
                app.Step(Step);
            }

            using var shot = new Shot();
            shot.RunOneFrame();
            shot.Save(app.DrawList, file);
            return 0;
        }
        catch (ArgumentException e)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
        finally
        {
            // The app is disposed on leaving the try block, so before its folder goes.
            data.Delete(recursive: true);
        }
    }

    private void Save(DrawList list, string file)
    {
        const int Width = (int)Projection.Width, Height = (int)Projection.Height;
        using var target = new RenderTarget2D(GraphicsDevice, Width, Height);
        // There is a single draw, so a picture still loading would be missing from the file.
        using var renderer = new Renderer(GraphicsDevice) { WaitsForPictures = true };
        GraphicsDevice.SetRenderTarget(target);
        GraphicsDevice.Clear(Surroundings.Dark);
        renderer.Draw(list, target.Bounds);
        GraphicsDevice.SetRenderTarget(null);
        var pixels = new byte[Width * Height * 4];
        target.GetData(pixels);
        File.WriteAllBytes(file, Images.EncodePng(Width, Height, pixels));
    }
}
