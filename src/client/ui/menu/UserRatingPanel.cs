using Deffered;

public sealed class UserRatingPanel : ValuePanel<UserRatingPanel>
{
    protected override IDefferedValue<int> GetValue() => ProfileManager.Inst!.MyProf.pr_UserRating.pr_Deffered;
}
