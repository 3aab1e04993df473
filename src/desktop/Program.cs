using Quillmark.Engine;

namespace Quillmark.Desktop;

static class Program
{
    static int Main(string[] args)
    {
        if (args is ["gallery", ..])
            return GalleryOptions.Parse(args[1..], out var unclear) is { } pictures ? Gallery.Run(pictures, Prepare, Furnish) : Refuse(unclear);
        if (HostOptions.Parse(args, out var fault) is not { } options)
            return Refuse(fault);
        WindowHost.Run("Quillmark", options, Start);
        return 0;
    }

    static int Refuse(string fault)
    {
        Console.Error.WriteLine(fault);
        return 2;
    }

    /// <summary>What every way to start the program needs first.</summary>
    static void Prepare()
    {
        Assert.Sink = Log.Warning;
        Templates.AddFrom(typeof(Client.TitlePicture).Assembly);
    }

    /// <summary>What windows find in every scene.</summary>
    static void Furnish(SceneObject stage)
    {
        stage.Add<WindowExitHandlerPool>();
        Templates.Copy("WindowManager", stage);
    }

    static void Start()
    {
        Prepare();
        Worlds.Use();
        Scenes.Register("Title", TitleScene.Build);
        Scenes.Load("Title", single: true);
    }
}
