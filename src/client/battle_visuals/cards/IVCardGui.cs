using System.Numerics;

/// <summary>Level, health, mana drop and behaviour icons over a card.</summary>
public interface IVCardGui
{
    void Init(SceneObject posMarker, SceneObject? rotateMarker, IVCard card, IFxFactory fxFactory, VCardGui_bloodsuckers bsStack);
    void Destroy();
    void SetFakeManaCount(int manaCount);
    void SetShowHealthProgressBar(bool isEnable);
    void FadeTo(float a, float time);
    Vector3 pr_ManaPosition { get; }
    void SetParentTransform(SceneObject parent);

    /// <summary>The drop stays hidden while any id asks for it; so does the level below.</summary>
    void PushHideMana(int id);
    void PopHideMana(int id);
    void PushHideCardLevel(int id);
    void PopHideCardLevel(int id);
    void UpdateBloodsuckerLiveSteps(eBloodsucker bloodsucker, int steps);
    void DestroyBloodsucker(eBloodsucker bloodsucker);
}
