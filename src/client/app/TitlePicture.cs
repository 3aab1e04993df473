using System.Numerics;
using Quillmark.Engine;

namespace Quillmark.Client;

/// <summary>The picture behind everything that loads.</summary>
public sealed class TitlePicture : Component
{
    public static SceneObject New(SceneObject parent)
    {
        var root = new SceneObject("TitlePicture", parent);
        root.Add<SpriteRenderer>().Sprite = SpriteLibrary.Find("LoadingArt");
        var logo = new SceneObject("Logo", root) { LocalPosition = new(0, 640, 0) };
        logo.Add<SpriteRenderer>().Sprite = SpriteLibrary.Find("Logo");
        root.Add<TitlePicture>();
        return root;
    }
}
