using System.Diagnostics;
using Zelva.WidgetGallery;

// Shows all widgets on one sheet.
//   dotnet run -c Release --project tools/WidgetGallery                  in a window, and prints the frame rate. "--cpu" draws without
//                                                               the GPU, "--gl" with OpenGL; "--events" prints input events
//   dotnet run -c Release --project tools/WidgetGallery -- NAME.png      as a picture
//   dotnet run -c Release --project tools/WidgetGallery -- icons src/Desktop/Icon     draws the program's icons
using var art = new SpriteCache(ContentFolder.Find());
if (args is ["icons", var icons])
{
    ProgramIcons.Write(art, icons);
    return;
}
var sheet = new Sheet(art);
if (args.FirstOrDefault(a => a.EndsWith(".png")) is { } file)
{
    const float scale = 1.5f;
    art.BaseScale = scale;
    using var surface = SKSurface.Create(new SKImageInfo((int)(Sheet.Width * scale), (int)(Sheet.Height * scale), SKColorType.Bgra8888, SKAlphaType.Premul));
    surface.Canvas.Scale(scale);
    sheet.Draw(surface.Canvas, 0);
    using var png = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
    File.WriteAllBytes(file, png.ToArray());
    return;
}

using var window = new Window("Zelva: all parts", useGpu: !args.Contains("--cpu"), allowSoftwareOpenGl: args.Contains("--gl"));
var clock = Stopwatch.StartNew();
double shown = 0, drawing = 0;
int frames = 0;
for (bool open = true; open;)
{
    while (window.Poll(out var input))
    {
        if (args.Contains("--events") && input.Kind != InputKind.PointerMoved) Console.WriteLine(input);
        if (input.Kind == InputKind.Quit || input.Key == Key.Escape) open = false;
        if (input.Kind == InputKind.PointerPressed) window.TextInput = !window.TextInput;
    }
    if (window.IsHidden)
    {
        window.SkipFrame();
        continue;
    }
    double began = clock.Elapsed.TotalSeconds;
    var canvas = window.Begin();
    var view = window.Viewport;
    float scale = Math.Min(view.PixelWidth / Sheet.Width, view.PixelHeight / Sheet.Height);
    art.SetView(scale, SKRect.Create(Sheet.Width, Sheet.Height));
    canvas.Clear(Palette.SalonBottom);
    canvas.Scale(scale);
    sheet.Draw(canvas, clock.Elapsed.TotalSeconds);
    drawing += clock.Elapsed.TotalSeconds - began;
    window.End();
    frames++;
    if (clock.Elapsed.TotalSeconds - shown < 2) continue;
    double seconds = clock.Elapsed.TotalSeconds - shown;
    Console.WriteLine($"{frames / seconds:0.0} frames a second, {drawing / frames * 1000:0.00} ms to draw one, {(window.UsesGpu ? "GPU" : "CPU")}");
    (shown, frames, drawing) = (clock.Elapsed.TotalSeconds, 0, 0);
}
