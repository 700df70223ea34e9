namespace Korvane.Views;

public static class Payments
{
    extension(UserItem currency)
    {
        /// <summary>True when the player can pay; otherwise offers what is lacking for sale.</summary>
        public bool CheckPrice(int price)
        {
            var lacking = price - currency.Value;
            if (lacking > 0)
                Requirements.ShowResourceMessage(currency, lacking);
            return lacking <= 0;
        }

        /// <summary>The dialog leads to the shop, so the price and what the player holds count only when they confirm.</summary>
        public void AskToPay(string titleKey, Func<int> price, Action onAgreed)
        {
            var dialog = ConfirmWindow.Ask(titleKey, currency, price());
            dialog.OnShowEvent += _ => dialog.ShowPrice(currency, price());
            dialog.EventConfirmed += () =>
            {
                if (currency.CheckPrice(price()))
                    onAgreed();
            };
        }
    }
}
