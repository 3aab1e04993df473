using InboxMessages;

/// <summary>An element in the window of an inbox message, with its image and text. It can be a button.</summary>
public sealed class InboxMessageWindow_Element : Component
{
    const float FONT_SIZE = 44;
    const float SMALLEST_FONT_SIZE = 24;

    IMessage m_Msg = null!;
    IButtonElement? m_ButtonElement;
    InboxMessageWindow.dOnComplete m_OnAction = null!;

    public static void Create(SceneObject parent, IMessage message, IElement element, IExternalImagesResourcesLoader resources, InboxMessageWindow.dOnComplete onAction)
    {
        var root = UiRect.New(element.pr_Name, 0, 0, parent);
        root.Add<InboxMessageWindow_Element>().Init(message, element, resources, onAction);
        root.Active = element.pr_IsEnable;
    }

    void Init(IMessage message, IElement element, IExternalImagesResourcesLoader resources, InboxMessageWindow.dOnComplete onAction)
    {
        (m_Msg, m_ButtonElement, m_OnAction) = (message, element.pr_Button, onAction);
        if (element.pr_Image is { } image)
            AddImage(image, resources);
        if (m_ButtonElement is not null)
            Object.Add<JXButton>().ev_BeforeClick += OnBtnClick;
        if (element.pr_Text is { } text)
            AddText(text);
        if (element.pr_Transform is { } transform)
            Place(transform);
    }

    void AddImage(IImageElement element, IExternalImagesResourcesLoader resources)
    {
        var image = Object.Add<Image>();
        if (element.pr_Image == eImageElement.LOAD_BY_URL)
            image.Texture = element.pr_ImageUrl is { } url ? resources.GetTexture(url) : null;
        else if (element.pr_Image != eImageElement._END)
            image.Sprite = SpriteLibrary.Find(element.pr_Image.ToString());
        image.SetNativeSize();
    }

    void AddText(ITextElement element)
    {
        var rect = UiRect.Fill("Text", Object, element.pr_OffsetLeft ?? 0, element.pr_OffsetTop ?? 0, element.pr_OffsetRight ?? 0, element.pr_OffsetBottom ?? 0);
        var label = rect.Add<Label>();
        (label.Size, label.Wraps, label.CatchesPointer) = (FONT_SIZE, true, false);
        label.Text = m_Msg.pr_String.GetText(element.pr_TextId)?.GetTextByLang() ?? "";
        if (element.pr_IsUnity)
        {
            label.Outline = label.Drop = 0;
            label.Size = (int)(element.pr_FontSize ?? FONT_SIZE);
        }
        else
        {
            label.Size = element.pr_FontSize ?? FONT_SIZE;
            label.Colour = element.pr_Color ?? label.Colour;
            label.OutlineColour = element.pr_ColorShadow ?? label.OutlineColour;
        }
        label.SmallestSize = MathF.Min(label.Size, SMALLEST_FONT_SIZE);
    }

    void Place(ITransformElement element)
    {
        var rect = Rect!;
        rect.Width = element.pr_SizeX ?? rect.Width;
        rect.Height = element.pr_SizeY ?? rect.Height;
        var local = Object.LocalPosition;
        Object.LocalPosition = local with { X = element.pr_LocPosX ?? local.X, Y = element.pr_LocPosY ?? local.Y };
        if (element.pr_PosX is null && element.pr_PosY is null)
            return;
        var world = Object.Position;
        Object.Position = world with { X = element.pr_PosX ?? world.X, Y = element.pr_PosY ?? world.Y };
    }

    void OnBtnClick()
    {
        if (m_ButtonElement is null)
            return;
        switch (m_ButtonElement.pr_Action)
        {
            case eButtonAction.URL when m_ButtonElement.pr_Link is { } link:
                if (InboxMessageWindow.IsCompetition(m_Msg))
                    Dev2DevWriter.Inst?.AwesomeTap();
                WebPage.Open(link);
                break;
            case eButtonAction.URL:
                Assert.Check(false, "InboxMessageWindow_Element.OnBtnClick Not added link");
                break;
            case eButtonAction.CLOSE or eButtonAction.REWARD:
                break;
            default:
                Assert.Check(false, $"InboxMessageWindow_Element.OnBtnClick Not found action {m_ButtonElement.pr_Action}");
                break;
        }
        m_OnAction(m_ButtonElement.pr_Action);
    }
}
