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
        Scenes.Register("Title", TitleScene.Build);
        Scenes.Load("Title", single: true);
    }
}
