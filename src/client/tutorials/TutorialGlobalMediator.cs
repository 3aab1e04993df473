/// <summary>Gives access to the current variant of the tutorial. New players get the first one; developers can force the second.</summary>
public static class TutorialGlobalMediator
{
    /// <summary>Null before <see cref="Init"/>.</summary>
    public static ITutorialGlobalMediator? pr_Inst { get; private set; }

    public static void Init(eTutorialMode tutorial) => pr_Inst = CreateInst(tutorial);

    static ITutorialGlobalMediator? CreateInst(eTutorialMode mode)
    {
        var forced = CheatsDefine.FORCED_TUTORIAL_MODE;
        switch ((eTutorialMode?)forced ?? mode)
        {
            case eTutorialMode.TUTORIAL_1:
                return new TutorialGlobalMediator_1();
            case eTutorialMode.TUTORIAL_2:
                return new TutorialGlobalMediator_2();
            default:
                Assert.Check(false, $"TutorialGlobalMediator.CreateInst: unknown {(forced is null ? $"eTutorialMode {mode}" : $"FORCED_TUTORIAL_MODE {forced}")}");
                return null;
        }
    }
}
