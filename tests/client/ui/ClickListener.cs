namespace Quillmark.Tests.Client.Ui;

/// <summary>Calls a method of the test when its object is clicked.</summary>
sealed class ClickListener : Component, IPointerClick
{
    public Action Clicked = null!;

    public void OnPointerClick(PointerEvent? e) => Clicked();
}
