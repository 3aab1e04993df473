using System.Text.Json.Nodes;

namespace InboxMessages;

partial class Message
{
    /// <summary>Content of the window that shows the message.</summary>
    public sealed class Window : IWindow
    {
        /// <summary>Maximum number of elements in a window, because each may fill the screen with its own image.</summary>
        const int MAX_ELEMENTS = 20;

        readonly Element[] m_Elements;

        public Window(IFields fields)
        {
            m_Elements = [.. fields.GetList("window", "InboxMessages.Message.Windows.Windows").Take(MAX_ELEMENTS).Select(static element => new Element(element))];
            pr_ImagesToLoad = [.. m_Elements.Select(static element => element.pr_Image?.pr_ImageUrl).OfType<string>()];
        }

        public IElement[] pr_Elements => m_Elements;
        public string[] pr_ImagesToLoad { get; }

        public JsonArray Serialize() => [.. m_Elements.Select(static element => element.Serialize())];
    }

    /// <summary>Converts between an image and its name in a message.</summary>
    public static class ImageElementEnumConvert
    {
        static readonly EnumTexts<eImageElement> s_Names =
            new("InboxMessages.Message.ImageElementEnumConvert.ToEnum ", "InboxMessages.Message.ImageElementEnumConvert.ToString ");

        public static eImageElement ToEnum(string? text) => s_Names.ToEnum(text, eImageElement._END);
        public static string ToString(eImageElement image) => s_Names.ToText(image);
    }

    /// <summary>
    /// Reads and writes the action of a button. A message's buttons can only have the actions URL and CLOSE; whether closing the window
    /// gives a reward depends on the message's type.
    /// </summary>
    public static class ButtonActionEnumConvert
    {
        public static eButtonAction ToEnum(string? text)
        {
            if (text is "URL" or "CLOSE")
                return text == "URL" ? eButtonAction.URL : eButtonAction.CLOSE;
            Assert.Check(false, $"InboxMessages.Message.ButtonActionEnumConvert.ToEnum {text}");
            return eButtonAction._END;
        }

        public static string ToString(eButtonAction action)
        {
            if (action is eButtonAction.URL or eButtonAction.CLOSE)
                return action == eButtonAction.URL ? "URL" : "CLOSE";
            Assert.Check(false, $"InboxMessages.Message.ButtonActionEnumConvert.ToString {action}");
            return "";
        }
    }
}
