namespace Quillmark.Tests.Client.Ui;

sealed class Clicked : Component, IPointerClick
{
    public Action Told = null!;

    public void OnPointerClick(PointerEvent? e) => Told();
}
