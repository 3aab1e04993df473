using System.Numerics;

/// <summary>A card on the field, as others see it.</summary>
public interface IVCard
{
    int pr_Id { get; }

    /// <summary>Shows that number on the mana drop, whatever the card would yield; 0 hides the drop.</summary>
    void SetFakeManaCount(int manaCount);
    bool pr_IsYou { get; }
    int pr_Level { get; }
    int pr_DropMana { get; }
    float pr_HealthAmount { get; }
    float pr_HealthMax { get; }

    /// <summary>How hard it strikes; null until that was told.</summary>
    float? pr_DamageInfo { get; }
    event Action? ev_OnUpdateDamageInfo;
    event Action? ev_OnChangeHealth;
    event Action? ev_OnChangeDropMana;

    /// <summary>The cell that it stands on or moves to.</summary>
    int pr_X { get; }
    int pr_Y { get; }
    sPos pr_ModelPos { get; }
    Vector3 pr_Position { get; }
    Vector3 pr_ManaPosition { get; }

    /// <summary>Carries particles that outlive the card.</summary>
    ICardParticlesRenegade? pr_ParticlesRenegade { get; }
    ePlayer pr_Player { get; }
    eCard pr_CardType { get; }

    /// <summary>The behaviours that show on it.</summary>
    IEnumerable<IVBloodsucker_internal> pr_Bloodsuckers { get; }
}

/// <summary>A card as the battle moves and marks it.</summary>
public interface IVCard_internal : IVCard
{
    void Create(bool isImmediately, IVCardEquipment cardEquipment, VManager.IVFieldWrite field, IVCardEventManager_internal evManager,
        IVisualManager_internal visualManager, IFxFactory fxFactory, IVCardGui gui, IPositionManager positionManager, int level, int id, int x, int y,
        int indexInSlot, ePlayer player, bool isYou, eCard cardType, float health, float healthMax, int parentCardId, int dropMana, int iterationsCount);
    void Destroy(bool isImmediately, eCardDestroy destroyType);
    void CreateBloodsucker(IVBloodsuckerEventManager_internal evManager, int bsId, IVBloodsucker_internal bloodsucker, eBloodsucker bloodsuckerType);
    void DestroyBloodsucker(int bsId, bool isImmediatly);
    IVBloodsucker_internal? GetBloodsucker(int bsId);

    /// <summary>Null, with a report, when it is no such view.</summary>
    T? To<T>() where T : class;
    void ForcedShowHint();
    void ForcedHideHint();
    void ForcedShowOpponentHint();
    void ForcedHideOpponentHint();
    void EnableHint();
    void DisableHint();
    void EnableHintOpponent();
    void DisableHintOpponent();
    void SetTutorialShakeMode(eTutorialCardShakeMode mode);
    void SetDamageInfo(float damage);
    IVCardDragController pr_DragController { get; }

    /// <summary>All of it that is drawn in the field.</summary>
    SceneObject pr_Body { get; }
    bool pr_IsInvisibleMode { get; }

    /// <summary>Null without one, or when it is gone.</summary>
    IVCardInfoBubble? pr_VCardInfoBubble { get; }
    void SetCardInfoBubble(IVCardInfoBubble vCardInfoBubble);
}

/// <summary>A card as the behaviours on it see it.</summary>
public interface IVCard_forBloodSucker : IVCard
{
    T? To<T>() where T : class;
    IVCardGui pr_Gui { get; }

    /// <summary>The health bar stays hidden while anybody asks for it.</summary>
    void PushHideHelthProgress(object id);
    void PopHideHelthProgress(object id);
    SpriteRenderer[] GetSpriteRenderers();
    IVCardBase_damageText pr_DamageText { get; }
    void EnableTrail();
    void DisableTrail();
}
