namespace Quillmark.Desktop;

static class Program
{
    static int Main(string[] args)
    {
        return 0;
    }
}
