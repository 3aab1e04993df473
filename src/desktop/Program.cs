using Quillmark.Client;
using Quillmark.Engine;

namespace Quillmark.Desktop;

static class Program
{
    static int Main(string[] args)
    {
        if (HostOptions.Parse(args, out var fault) is not { } options)
        {
            Console.Error.WriteLine(fault);
            return 2;
        }
        WindowHost.Run("Quillmark", options, Start);
        return 0;
    }

    static void Start()
    {
        Scenes.Register("Title", BuildTitle);
        Scenes.Load("Title", single: true);
    }

    static void BuildTitle()
    {
        var canvas = UiRect.New("Title", 1152, 2048);
        canvas.Add<Canvas>();
        TitlePicture.New(canvas);
        var bar = UiRect.New("Bar", 760, 72, canvas);
        bar.LocalPosition = new(0, -800, 0);
        bar.Add<Image>().Sprite = SpriteLibrary.Find("bar_back");
        var fill = UiRect.New("Fill", 600, 54, bar);
        fill.Add<Image>().Sprite = SpriteLibrary.Find("bar_fill_xp");
        var label = UiRect.New("Text", 700, 60, bar).Add<Label>();
        label.Text = "Sharpening the quills…";
        label.Size = 42;
    }
}
